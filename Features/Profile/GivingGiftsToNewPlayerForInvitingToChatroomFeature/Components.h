#pragma once

#include "Features/Contexts.h"

/// The offer for a new player. After `winsNumberToGetPrize` online wins, they are invited to the chat room. If they enter it in the same
/// session, they get a Plus membership for `giftGivenDaysNumber` days.
struct GivingGiftsToNewPlayer {
    using Kind = Core<Unique>;
    int winsNumberToGetPrize = 0;
    int giftGivenDaysNumber = 0;
};

/// The player has been invited to the chat room in this session.
struct InviteToChatroom {
    using Kind = Core<Unique, AnyEvent>;
};

/// The invited player has entered the chat room and gets a Plus membership for `day` days.
struct AddPlusMemberShipForInviteNewPlayer {
    using Kind = Core<Unique, AnyEvent>;
    int day = 0;
};

/// The player has already visited the chat room in this session. Further visits don't increase the visit count sent to analytics.
struct CRI_RetNum {
    using Kind = Core<Unique>;
};
