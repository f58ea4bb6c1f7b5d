#pragma once

#include "Features/Chat/ChatRoomFeature/RoomMessage.h"
#include "Features/Contexts.h"

#include <QColor>
#include <QHash>

/// The panel of the public chat room is open.
struct OnPublicChatRoomPanel {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};

struct OnPublicChatRoomPanelClicked {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};

/// The player of the room whose profile is shown.
struct ShowPublicChatRoomProfile {
    using Kind = Core<Unique, AnyEvent>;
    QString playfabId;
    QString defaults;
    QString _name;
    int wins = 0;
    /// A number that is the same for all accounts of a device, so that moderators recognise them.
    int Device = 0;
    /// Whether the player can be invited to a game: one of the four values below.
    QString Invitations = DeclinesInvitations;
    /// What has become of the request to chat that he was opened from: "open", "accepted" or "declined".
    QString Request;

    static constexpr auto DeclinesInvitations = "0";
    static constexpr auto AcceptsInvitations = "1";
    static constexpr auto OutsideRoom = "2";
    static constexpr auto InMatch = "4";
};

/// A moderator's answer to the request to chat.
struct ChatLicense {
    using Kind = Core<Unique, AnyEvent>;
    QString UserID;
    bool Accept = false;
    /// The player's level at that time, or `Waiting`.
    int Level = 0;

    static constexpr int Waiting = 1000;

    /// The text of the user data, in which other moderators can read it.
    QString Write() const { return UserID + (Accept ? "|True|" : "|False|") + QString::number(Level); }
};

/// The games of the chat room that the player has won.
struct TotalChatRoomMiniGameWon {
    using Kind = Core<Unique, AnyEvent>;
    int WonTimes = 0;
};

enum class EditChatRoomMiniGamesStatisticType { Entered, Won };

/// The chat bot says that the player has entered or won one of its games.
struct EditChatRoomMiniGamesStatistics {
    using Kind = Core<>;
    int GameId = 0;
    EditChatRoomMiniGamesStatisticType Type = EditChatRoomMiniGamesStatisticType::Entered;
};

/// The settings of the room. Without them it is closed.
struct PublicChatRoomTitleData {
    using Kind = Core<Unique, AnyEvent>;
    /// 1: the room is open.
    int Allowed = 0;
    /// In coins. Everybody counts as having paid.
    int Entry = 0;
    int StoredMessages = 0;
    /// In so many seconds a player may try to send so many times.
    int SpamDelay = 0;
    int SpamNumberAllowed = 0;
    /// Writing takes a level above the first, entering only the second.
    int MinumumLevelForChat = 0;
    int MinumumLevelForEnter = 0;
    /// Between the rows of one frame, in hundredths of a second.
    int DelayBeforeInstantitatingChatElements = 0;
    int MiniGameAllowed = 0;
};

/// The colours that the title data give to names.
struct ChatRoomColors {
    using Kind = Core<Unique>;
    /// By the keys of `NameDecoration::ColorOf`.
    QHash<QString, QColor> ByKey;
    /// The colours of special persons, by their numbers, which begin at 14.
    QHash<int, QColor> SpecialColors;
};

/// The player's right to enter is being checked.
struct ChatRoomLoading {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};

// Sending.

/// Beside its countdown: the attempts to send since it began, in the public room and the group's alike.
struct SpamTimer {
    using Kind = Core<Unique, AnyEvent>;
    int numbers = 0;
};

/// Beside its countdown: one more press sends the player's id.
struct UserCodePressedOnce {
    using Kind = Core<Unique>;
};

/// Whom the player has last offered a gift from the room.
struct RoomGiftTarget {
    using Kind = Core<Unique>;
    QString Id;
    QString Name;
};

// Rows.

/// A row of the public room.
struct PublicChatMessageReceived : RoomMessage {
    using Kind = Core<AnyEvent, AnyRemovedEvent>;
};

/// Somebody has paid for everybody to read it.
struct GeneralMessage {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
    QString Text;
};

/// On a row: the seconds until it is shown.
struct ViewDelay {
    using Kind = Core<>;
    float delay = 0;
};

/// The rows that came while the room was closed.
struct ChatRoomNotification {
    using Kind = Core<Unique, AnyEvent>;
    int NumberOfNewMessages = 0;
};
