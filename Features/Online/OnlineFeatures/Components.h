#pragma once

#include "Features/Contexts.h"

#include <QVariantHash>

/// The room server has changed these properties of the room.
struct OnRoomPropertiesUpdated {
    using Kind = Core<DestroyedAfterFrame>;
    QVariantHash propertiesThatChanged_Mirror;
};

/// Returns whether the server changed the property `key` with this update.
inline bool HasChanged(CoreEntity push, const QString& key)
{
    const auto* update = push.Find<OnRoomPropertiesUpdated>();
    return update && update->propertiesThatChanged_Mirror.contains(key);
}

/// The chat has connected to the room server.
struct OnPhotonChatConnected {
    using Kind = Core<DestroyedAfterFrame>;
};

/// In an online match against the computer, the player is leaving the table or has paused the application.
struct GamePausedOnVsBotMatch {
    using Kind = Core<Unique, DestroyedAfterFrame>;
};

enum class DisconnectingPlayerType { Self, Opponent };

/// A player has dropped out of an online match, for example by leaving or losing the connection. This component can also be created after
/// the match has been decided, or in the menu.
struct PlayerDisconnected {
    using Kind = Core<Unique, AnyEvent>;
    DisconnectingPlayerType Type = DisconnectingPlayerType::Self;
};

/// The opponent's time has run out. The countdown of their extra time is on the same entity.
struct OpponentExtraTimer {
    static constexpr float Length = 5;
    using Kind = Core<Unique>;
};

/// The opponent's extra time has run out, so the player wins.
struct RoomDestroyedFromExtraTimerSection {
    using Kind = Core<Unique>;
};

struct WonByOpponentTimeout {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};

/// The room server has announced that it is paused for an update. This disconnects the player and ends the search for an opponent.
struct MatchMakingInterrupted {
    using Kind = Core<Unique, AnyEvent, DestroyedAfterFrame>;
};

/// While this exists, the player can leave the match without a penalty.
struct SafeToLeave {
    using Kind = Core<Unique>;
};

// The role of this device in a room: `Server` if the player created the room, otherwise `Client`.

struct Server {
    using Kind = Core<Unique>;
};
struct Client {
    using Kind = Core<Unique>;
};

/// The number of players at the table, from 0 to 2, including the computer. Set on the entity of `OpponentWanted`.
struct NumberOfOnlinePlayersInCurrentRoom {
    using Kind = Core<Unique, AnyEvent>;
    int Value = 0;
};

/// Exists during the search for an opponent, until the match begins, or until the search fails or is cancelled.
struct OpponentWanted {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};
/// The current step of the search for an opponent. Set on the entity of `OpponentWanted`, which also has the countdown for this step.
struct SearchStep {
    using Kind = Core<Unique, AnyEvent>;
    enum Step {
        Connecting,
        /// Replaces `Connecting` if only the computer is available as an opponent. The search then never looks for a room.
        PretendingToConnect,
        WaitingForComputer,
        AboutToJoin,
        Joining,
        InOwnClosedRoom,
        WaitingForPlayer,
        IdentifyingOpponent,
        OpponentFound,
        /// The countdown to the match is over, but the server hasn't dealt the cards yet.
        WaitingForCards,
    };
    Step At = Connecting;

    int CountPlayers() const { return At >= IdentifyingOpponent ? 2 : IsAlone(); }
    bool IsAlone() const { return At == WaitingForComputer || At == InOwnClosedRoom || At == WaitingForPlayer; }
};
/// Returns whether a match against a person is about to begin. Systems that send data to the opponent at this moment use it as a filter.
inline bool IsWaitingForCards(CoreEntity search)
{
    return search.Has<SearchStep>() && search.Get<SearchStep>().At == SearchStep::WaitingForCards;
}
/// The number of seconds to wait for an opponent. After that, the computer can become the opponent. A match with a friend is cancelled
/// instead. The countdown is on the same entity.
struct AddOnlineBotDelay {
    using Kind = Core<Unique>;
    float delay = 0;
};
/// Makes the search screen show "Get ready…" after two seconds, unless the search has moved on. Set on the entity of `OpponentWanted` when
/// the opponent's device sends `FirstMatchmakingTimer`. The current version of the application never sends this message.
struct MatchMakingFirstCountdownTimer {
    using Kind = Core<Unique, AnyEvent>;
};
/// An opponent has been found, and the countdown to the match is running. Set on the entity of `OpponentWanted`.
struct MatchMakingFinalCountdownTimer {
    using Kind = Core<Unique, AnyEvent>;
};
/// A match with a friend can't start, because the players' data or the cards didn't arrive in time.
struct FailedToReceiveMatchMakingData {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};

struct OnOnlineMatchStartClicked {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};

// Requests to start the search for an opponent, and to cancel it

struct OnChoseGameModePanelAcceptClicked {
    using Kind = Core<DestroyedAfterFrame>;
};
struct OnChoseGameModePanelsExitClicked {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};

/// A fee that the player pays for leaving the application during an earlier search, after an opponent had been found.
struct DodgedMatchMaking {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
    int quickMatchFee = 0;
};

// Settings from the back end for all players (title data)

enum class OnlinePvpModes { PlayerAndBot, BotOnly, PlayerOnly };

/// Whether the opponents in Charbarg's online matches are people, the computer or both. Tournaments and matches with friends are never
/// against the computer.
struct OnlinePvpMode {
    using Kind = Core<Unique>;
    OnlinePvpModes Mode = OnlinePvpModes::PlayerAndBot;
};
/// The game variant for each version of the application, as "version-variant" pairs separated by "|". Players with different variants
/// aren't matched with each other, unless the title data contains "IgnoreGameVariantForNow".
struct GameVariant {
    using Kind = Core<Unique, AnyEvent>;
    QString Value;
};

/// The next round of the match begins when the countdown on the same entity ends.
struct NextMatchCountdown {
    static constexpr float Length = 12;
    using Kind = Game<Unique>;
};

// Messages between the players of a room

/// The types of message. The numbers are sent to other devices, so don't change them.
namespace OpCodes {
enum : quint8 {
    MetaData = 1,
    FirstMatchmakingTimer,
    Drop,
    Chosen,
    Unchosen,
    IngameFriendRequest,
    IngameFriendRequestAccepted,
    IngameFriendRequestDeclined,
    IngameChatMessage,
    DoesntAccepIngameFriendRequest,
    Sticker,
    IngameChatMute,
    ReportYourSelfForChat,
    ChatReportSuccessful,
    ForceMute,
    BadgeData,
    Collect,
    IngameGiftRequestDeclined,
    IngameGiftRequestAccepted,
    IngameSentActualGift,
    IngameGiftRequestSent,
    TeamName,
};
} // namespace OpCodes

/// Sends a message to the opponent, for example `core.Create<SendOnlineMessage>(OpCodes::TeamName, name)`.
struct SendOnlineMessage {
    using Kind = Core<>;
    quint8 OpCode = 0;
    QString Message;
};
struct OnlineMessageReceived {
    using Kind = Core<DestroyedAfterFrame>;
    quint8 OpCode = 0;
    QString Message;
};

/// Returns whether the entity is a received message of this type. Systems use it as a filter: `React<Added<OnlineMessageReceived>,
/// ShowTeamSystem>(HasOpCode<OpCodes::TeamName>);`
template <quint8 OpCode>
bool HasOpCode(CoreEntity entity)
{
    const auto* message = entity.Find<OnlineMessageReceived>();
    return message && message->OpCode == OpCode;
}
