#pragma once

#include "Features/Backend/PlayfabTimeFeature/VlDateTime.h"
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

/// The player may not chat until then, by the clock of the game.
struct ForceMute {
    using Kind = Core<Unique, AnyEvent>;
    VlDateTime ExpirationTime;
    QString Reason;
    int FreedomTime = 0;
};

/// A moderator's answer to the request to chat.
struct ChatLicense {
    using Kind = Core<Unique, AnyEvent>;
    QString UserID;
    bool Accept = false;
    /// The player's level at that time; 1000 while the request waits.
    int Level = 0;
};

/// The games of the chat room that the player has won.
struct TotalChatRoomMiniGameWon {
    using Kind = Core<Unique, AnyEvent>;
    int WonTimes = 0;
};

/// The room's entry counts as paid.
struct AlreadyPaidPublicChatRoomEntry {
    using Kind = Core<Unique, AnyEvent>;
};

enum class EditChatRoomMiniGamesStatisticType { Entered, Won };

/// The chat bot says that the player has entered or won one of its games.
struct EditChatRoomMiniGamesStatistics {
    using Kind = Core<>;
    int GameId = 0;
    EditChatRoomMiniGamesStatisticType Type = EditChatRoomMiniGamesStatisticType::Entered;
};
