#pragma once

#include "Features/Chat/ChatRoomFeature/RoomMessage.h"
#include "Features/Contexts.h"

#include <QColor>
#include <QHash>

/// Set while the public chat room is open.
struct OnPublicChatRoomPanel {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};

struct OnPublicChatRoomPanelClicked {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};

/// The player whose profile was last opened in the public chat room.
struct ShowPublicChatRoomProfile {
    using Kind = Core<Unique, AnyEvent>;
    QString playfabId;
    QString defaults;
    QString _name;
    int wins = 0;
    /// Usually a checksum of the player's device model. If two accounts have the same number, they may belong to the same person.
    int Device = 0;
    /// Whether the player accepts game invitations: one of the four constants below.
    QString Invitations = DeclinesInvitations;
    /// The state of the player's request for permission to chat: "open", "accepted" or "declined". Empty if the profile was opened from
    /// another message.
    QString Request;

    static constexpr auto DeclinesInvitations = "0";
    static constexpr auto AcceptsInvitations = "1";
    static constexpr auto OutsideRoom = "2";
    static constexpr auto InMatch = "4";
};

/// A moderator's answer to the player's request for permission to chat.
struct ChatLicense {
    using Kind = Core<Unique, AnyEvent>;
    QString UserID;
    bool Accept = false;
    /// The player's level when the moderator answered. If the player asks again, it is replaced with `Waiting` in their user data.
    int Level = 0;

    static constexpr int Waiting = 1000;

    /// Serialises the answer for the player's own user data, from which moderators can read it.
    QString Write() const { return UserID + (Accept ? "|True|" : "|False|") + QString::number(Level); }
};

struct TotalChatRoomMiniGameWon {
    using Kind = Core<Unique, AnyEvent>;
    int WonTimes = 0;
};

enum class EditChatRoomMiniGamesStatisticType { Entered, Won };

/// Created when the chat bot reports that the player has entered or won one of its games.
struct EditChatRoomMiniGamesStatistics {
    using Kind = Core<>;
    int GameId = 0;
    EditChatRoomMiniGamesStatisticType Type = EditChatRoomMiniGamesStatisticType::Entered;
};

/// The settings of the public chat room. Without them, the room is closed.
struct PublicChatRoomTitleData {
    using Kind = Core<Unique, AnyEvent>;
    /// 1 if the room is open.
    int Allowed = 0;
    /// The price of entering the room, in coins. Not used.
    int Entry = 0;
    int StoredMessages = 0;
    /// The length of an anti-spam period, in seconds. Each period allows `SpamNumberAllowed` attempts to send a message.
    int SpamDelay = 0;
    int SpamNumberAllowed = 0;
    /// Players above this level may write without a moderator's permission.
    int MinumumLevelForChat = 0;
    /// Players from this level upwards may enter the room.
    int MinumumLevelForEnter = 0;
    /// The delay between showing rows that arrive in the same frame, in hundredths of a second.
    int DelayBeforeInstantitatingChatElements = 0;
    int MiniGameAllowed = 0;
};

/// The colours of names in the chat rooms, from the title data.
struct ChatRoomColors {
    using Kind = Core<Unique>;
    /// Indexed by the keys of `NameDecoration::ColorOf`.
    QHash<QString, QColor> ByKey;
    /// The personal name colours of players with the badge `SpecialPerson`, indexed by the number of their name style. Only numbers from
    /// 14 upwards are used.
    QHash<int, QColor> SpecialColors;
};

/// Set while the room loads after the player has pressed its button.
struct ChatRoomLoading {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};

// Sending messages

/// The number of attempts to send a message since the countdown on the same entity began. The public room and the group's room share this
/// number.
struct SpamTimer {
    using Kind = Core<Unique, AnyEvent>;
    int numbers = 0;
};

/// Set after the first press of the button that sends the player's id. A second press sends the id, unless the countdown on the same
/// entity has ended.
struct UserCodePressedOnce {
    using Kind = Core<Unique>;
};

/// The last player to whom this player offered a gift from a profile in the public chat room. The gift can be announced in the room.
struct RoomGiftTarget {
    using Kind = Core<Unique>;
    QString Id;
    QString Name;
};

// Rows

/// A message that is shown as a row of the public chat room.
struct PublicChatMessageReceived : RoomMessage {
    using Kind = Core<AnyEvent, AnyRemovedEvent>;
};

/// A paid message that pops up for players who have joined the public room, even if its page is closed.
struct GeneralMessage {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
    QString Text;
};

/// The delay in seconds before a row is shown.
struct ViewDelay {
    using Kind = Core<>;
    float delay = 0;
};

/// The number of unread messages in the public room.
struct ChatRoomNotification {
    using Kind = Core<Unique, AnyEvent>;
    int NumberOfNewMessages = 0;
};
