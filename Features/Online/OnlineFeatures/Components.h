#pragma once

#include "Features/Contexts.h"

#include <QVariantHash>

/// The room server has changed these properties of the room.
struct OnRoomPropertiesUpdated {
    using Kind = Core<DestroyedAfterFrame>;
    QVariantHash propertiesThatChanged_Mirror;
};

/// Whether the server has changed this property of the room with this push.
inline bool HasChanged(CoreEntity push, const QString& key)
{
    const auto* update = push.Find<OnRoomPropertiesUpdated>();
    return update && update->propertiesThatChanged_Mirror.contains(key);
}

/// The chat has connected to the realtime server.
struct OnPhotonChatConnected {
    using Kind = Core<DestroyedAfterFrame>;
};

/// The player has left or paused a match against the computer.
struct GamePausedOnVsBotMatch {
    using Kind = Core<Unique, DestroyedAfterFrame>;
};

enum class DisconnectingPlayerType { Self, Opponent };

/// Who has dropped out of the match.
struct PlayerDisconnected {
    using Kind = Core<Unique, AnyEvent>;
    DisconnectingPlayerType Type = DisconnectingPlayerType::Self;
};

/// The opponent's time is up; the countdown beside it is the last grace.
struct OpponentExtraTimer {
    static constexpr float Length = 5;
    using Kind = Core<Unique>;
};

/// The grace is over too: the local player wins.
struct RoomDestroyedFromExtraTimerSection {
    using Kind = Core<Unique>;
};

struct WonByOpponentTimeout {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};

/// The room server sends everybody away.
struct MatchMakingInterrupted {
    using Kind = Core<Unique, AnyEvent, DestroyedAfterFrame>;
};

/// Leaving now costs nothing.
struct SafeToLeave {
    using Kind = Core<Unique>;
};

// Which side of the online match this device is.

struct Server {
    using Kind = Core<Unique>;
};
struct Client {
    using Kind = Core<Unique>;
};

/// On the search.
struct NumberOfOnlinePlayersInCurrentRoom {
    using Kind = Core<Unique, AnyEvent>;
    int Value = 0;
};

/// The search, from the admission until the match begins or the player has given up.
struct OpponentWanted {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};
/// On the search: how far it has come. The countdown beside it is the time that the step has left.
struct SearchStep {
    using Kind = Core<Unique, AnyEvent>;
    enum Step {
        Connecting,
        /// Only the computer will come.
        PretendingToConnect,
        WaitingForComputer,
        AboutToJoin,
        Joining,
        InOwnClosedRoom,
        WaitingForPlayer,
        IdentifyingOpponent,
        OpponentFound,
        /// The countdown is over, and the server may deal.
        WaitingForCards,
    };
    Step At = Connecting;

    int CountPlayers() const { return At >= IdentifyingOpponent ? 2 : IsAlone(); }
    bool IsAlone() const { return At == WaitingForComputer || At == InOwnClosedRoom || At == WaitingForPlayer; }
};
/// A filter for what the opponent is told as the match begins.
inline bool IsWaitingForCards(CoreEntity search)
{
    return search.Has<SearchStep>() && search.Get<SearchStep>().At == SearchStep::WaitingForCards;
}
/// The computer comes when the countdown beside it is over.
struct AddOnlineBotDelay {
    using Kind = Core<Unique>;
    float delay = 0;
};
/// On the search: the room's creator has asked the player to get ready.
struct MatchMakingFirstCountdownTimer {
    using Kind = Core<Unique, AnyEvent>;
};
/// On the search: an opponent is found.
struct MatchMakingFinalCountdownTimer {
    using Kind = Core<Unique, AnyEvent>;
};
/// The friend did not say in time who he is.
struct FailedToReceiveMatchMakingData {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};

/// The player looks for an opponent.
struct OnOnlineMatchStartClicked {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};

// At the choice of the table.

struct OnChoseGameModePanelAcceptClicked {
    using Kind = Core<DestroyedAfterFrame>;
};
struct OnChoseGameModePanelsExitClicked {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};

/// The player has left an earlier search, and pays for it.
struct DodgedMatchMaking {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
    int quickMatchFee = 0;
};

// What the title data say.

enum class OnlinePvpModes { PlayerAndBot, BotOnly, PlayerOnly };

/// Who may be the opponent at an online table.
struct OnlinePvpMode {
    using Kind = Core<Unique>;
    OnlinePvpModes Mode = OnlinePvpModes::PlayerAndBot;
};
/// Which versions meet each other: "version-variant" joined by "|".
struct GameVariant {
    using Kind = Core<Unique, AnyEvent>;
    QString Value;
};

/// The next round begins when the countdown beside it is over.
struct NextMatchCountdown {
    static constexpr float Length = 12;
    using Kind = Game<Unique>;
};

// Between the players of a room.

/// What a message is about. The numbers are sent.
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

/// The one way to tell the opponent something: `core.Create<SendOnlineMessage>(OpCodes::TeamName, name)`.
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

/// A filter: `React<Added<OnlineMessageReceived>, ShowTeamSystem>(HasOpCode<OpCodes::TeamName>);`
template <quint8 OpCode>
bool HasOpCode(CoreEntity entity)
{
    const auto* message = entity.Find<OnlineMessageReceived>();
    return message && message->OpCode == OpCode;
}
