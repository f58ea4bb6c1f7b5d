#pragma once

#include "Features/Contexts.h"

/// With so many online wins this player will be invited to the chat room, and gets so many days of Plus there.
struct GivingGiftsToNewPlayer {
    using Kind = Core<Unique>;
    int winsNumberToGetPrize = 0;
    int giftGivenDaysNumber = 0;
};

/// The player was invited in this run.
struct InviteToChatroom {
    using Kind = Core<Unique, AnyEvent>;
};

/// The invited player has come.
struct AddPlusMemberShipForInviteNewPlayer {
    using Kind = Core<Unique, AnyEvent>;
    int day = 0;
};

/// A visit to the room has been counted in this run.
struct CRI_RetNum {
    using Kind = Core<Unique>;
};
