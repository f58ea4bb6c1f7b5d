#pragma once

#include "Features/Contexts.h"

#include <QVariantHash>

/// The room server has changed these properties of the room.
struct OnRoomPropertiesUpdated {
    using Kind = Core<DestroyedAfterFrame>;
    QVariantHash propertiesThatChanged_Mirror;
};

/// The chat has connected to the realtime server.
struct OnPhotonChatConnected {
    using Kind = Core<DestroyedAfterFrame>;
};

/// The opponent is the computer, presented as a person: the match is decided on this device.
struct OnlineMatchVsBot {
    using Kind = Core<Unique, AnyEvent>;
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

/// Matchmaking or the match was broken off.
struct MatchMakingInterrupted {
    using Kind = Core<Unique, AnyEvent>;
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

struct NumberOfOnlinePlayersInCurrentRoom {
    using Kind = Core<Unique, AnyEvent>;
    int Value = 0;
};

// The steps of a search.

/// From the admission until the match begins or the search ends. What the server answers to a search that is over starts nothing.
/// Once the room is full, a countdown beside it limits the wait for the start.
struct OpponentWanted {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};
struct AuthenticatingToMasterServerInProgress {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};
struct JoiningPhotonRoomInProgress {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};
/// The player waits as in a room, but there is none: the computer will come.
struct FakeConnect {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
/// The computer comes when the countdown beside it is over.
struct AddOnlineBotDelay {
    using Kind = Core<Unique>;
    float delay = 0;
};
/// The room's creator has asked the player to get ready.
struct MatchMakingFirstCountdownTimer {
    using Kind = Core<Unique, AnyEvent>;
};
/// The room is full. The opponent has until the end of the countdown beside it to say who he is.
struct MatchMakingFinalChecks {
    static constexpr float Length = 5;
    using Kind = Core<Unique, AnyEvent>;
};
/// The opponent did not say in time who he is.
struct FailedToReceiveMatchMakingData {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
/// An online match begins when the countdown beside it is over.
struct MatchMakingFinalCountdownTimer {
    using Kind = Core<Unique, AnyEvent>;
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
struct UseSelfHostedServerInstead {
    using Kind = Core<Unique>;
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
