#pragma once

#include "Features/Chat/ChatRoomFeature/RoomMessage.h"
#include "Features/Contexts.h"

#include <QColor>
#include <QHash>

/// Set while the public chat room page is open.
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
    /// A checksum of the player's device model, or 0 if the model isn't known. Two accounts with the same checksum may belong to the same
    /// person.
    ///
    /// Administrators have 666 instead of a checksum. For other players, "FakeDeviceID" in the user data can replace the checksum.
    int Device = 0;
    /// `AcceptsInvitations` if the player can be invited to a match from the public room. The other constants below are the reasons why
    /// they can't be invited.
    QString Invitations = DeclinesInvitations;
    /// The state of the player's request for permission to chat: "open", "accepted" or "declined". Only set if the profile was opened from
    /// the message that contains this request.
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
    /// The player's level when the moderator answered. If the player asks again, `Waiting` replaces the level in the user data. This
    /// component gets `Waiting` only when it is next loaded from there, usually after a restart.
    int Level = 0;

    static constexpr int Waiting = 1000;

    /// Serialises this component for the player's user data, where moderators can read it.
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
    /// Players whose experience level (`Level`) is higher than this may write without a moderator's permission.
    int MinumumLevelForChat = 0;
    /// The experience level (`Level`) that a player needs to enter the room. Moderators can enter at any level.
    int MinumumLevelForEnter = 0;
    /// The delay between showing two messages that arrive in the same frame, in hundredths of a second.
    int DelayBeforeInstantitatingChatElements = 0;
    int MiniGameAllowed = 0;
};

/// Name colours for the chat rooms, loaded from the back end.
struct ChatRoomColors {
    using Kind = Core<Unique>;
    /// Indexed by keys such as "m" for administrators. All keys are listed at `NameDecoration::ColorOf`, which uses default colours for
    /// missing keys.
    QHash<QString, QColor> ByKey;
    /// Name colours for players with the badge `SpecialPerson`, indexed by the badge's number. Only used for numbers from 14 upwards.
    /// Numbers from 1 to 13 use `ByKey` instead.
    QHash<int, QColor> SpecialColors;
};

/// Set while the player waits for the public chat room to open.
struct ChatRoomLoading {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};

// Sending messages

/// The number of attempts to send a message in the current anti-spam period. The period starts with the first attempt and lasts
/// `PublicChatRoomTitleData::SpamDelay` seconds. Then this component is removed. Messages to the public room and to the group's room are
/// counted together.
struct SpamTimer {
    using Kind = Core<Unique, AnyEvent>;
    int numbers = 0;
};

/// Set for up to three seconds after the player has pressed the button that sends their id. The id is only sent if they press the button
/// again during this time.
struct UserCodePressedOnce {
    using Kind = Core<Unique>;
};

/// The player to whom the local player last tried to give a gift in the public chat room. If the gift is delivered, it can be announced in
/// the room.
struct RoomGiftTarget {
    using Kind = Core<Unique>;
    QString Id;
    QString Name;
};

// Rows

struct PublicChatMessageReceived : RoomMessage {
    using Kind = Core<AnyEvent, AnyRemovedEvent>;
};

/// A player's paid message to everyone in the public chat room. It pops up even if the room's page isn't open.
struct GeneralMessage {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
    QString Text;
};

/// The delay before a message is displayed, in seconds.
struct ViewDelay {
    using Kind = Core<>;
    float delay = 0;
};

/// The number of unread messages in the public room.
struct ChatRoomNotification {
    using Kind = Core<Unique, AnyEvent>;
    int NumberOfNewMessages = 0;
};
