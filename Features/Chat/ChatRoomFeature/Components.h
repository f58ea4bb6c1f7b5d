#pragma once

#include "Features/Contexts.h"

#include <QString>

/// The panel of the public chat room is open.
struct OnPublicChatRoomPanel {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};

struct OnPublicChatRoomPanelClicked {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
struct OnPublicChatRoomFeePaymentClicked {
    using Kind = Core<DestroyedAfterFrame>;
};
struct OnExitFromChatRoomClicked {
    using Kind = Core<DestroyedAfterFrame>;
};

/// The number of the room's look.
struct PublicChatRoomDayNight {
    using Kind = Core<Unique, AnyEvent>;
    int Index = 0;
};

/// The player of the room whose profile is shown.
struct ShowPublicChatRoomProfile {
    using Kind = Core<Unique, AnyEvent>;
    QString playfabId;
    QString defaults;
    QString _name;
    int wins = 0;
};

/// The player has watched the video that opens the room.
struct PublicChatRoomVideoSeen {
    using Kind = Core<Unique, AnyEvent>;
};
