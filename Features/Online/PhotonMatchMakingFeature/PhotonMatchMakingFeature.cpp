#include "Engine/Preferences.h"
#include "Engine/Random.h"
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/MetaGameStatesFeature/Busy.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Common/SharedServices/WholeNumbers.h"
#include "Features/Common/TimerFeature/Components.h"
#include "Features/Friends/PlayfabFriendsFeature/Components.h"
#include "Features/Online/OnlineFeatures/MatchmakingRules.h"
#include "Features/Online/PhotonCallBacksFeature/Components.h"
#include "Features/Online/PhotonMatchMakingFeature/FinalChecks.h"
#include "Features/Online/PhotonMatchMakingFeature/PhotonMatchmakingService.h"
#include "Features/Online/PhotonMatchMakingFeature/Search.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"
#include "Features/Table/ResetTableFeature/Components.h"
#include "Features/Table/StartGameFeature/Components.h"
#include "Features/Table/TableServices/RoomTable.h"
#include "Platform/Chance.h"

#include <limits>

static constexpr float secondsToIdentifyOpponent = 5;
static constexpr float secondsBeforeJoining = 0.5f;
static constexpr float secondsFromOpponentToMatch = 4;
static constexpr int seedLimit = 499'999'999;

using enum SearchStep::Step;

// A search goes from step to step. `HandleStepTimeoutSystem` says what follows when a step's time is up.

static void GoTo(SearchStep::Step step, float timeout = std::numeric_limits<float>::infinity())
{
    core.Set<OpponentWanted>();
    const auto search = core.Holder<OpponentWanted>();
    search.Replace<SearchStep>(step).Replace<DecreasingTimerCore>(timeout).Set<MatchMakingFinalCountdownTimer>(step == OpponentFound);
    search.Replace<NumberOfOnlinePlayersInCurrentRoom>(search.Get<SearchStep>().CountPlayers());
}

/// The step of the search. Without a search there is none, which is less than every step.
static std::optional<SearchStep::Step> CurrentStep()
{
    const auto* search = core.Find<SearchStep>();
    return search ? std::optional(search->At) : std::nullopt;
}

template <SearchStep::Step... Steps>
static bool IsSearchAt(CoreEntity)
{
    return ((CurrentStep() == Steps) || ...);
}

static void LeaveTable()
{
    // Once the room was full, it was noted as a match in play, which the player would have left unfinished.
    Preferences::Delete(PrefsKeys::LeaveOnlineGame);
    const auto mayServerStillPutPlayerIntoRoom = CurrentStep() == Joining;
    if (mayServerStillPutPlayerIntoRoom)
        VelloranMirror::LeaveRoom();
    else
        VelloranMirror::AbandonRoom();
    // The server may have dealt the cards already.
    game.Create<ResetGame>();
}

static void SearchAgain()
{
    LeaveTable();
    GoTo(AboutToJoin, secondsBeforeJoining);
}

void Search::End()
{
    if (!core.Is<OpponentWanted>())
        return;
    LeaveTable();
    core.Destroy<OpponentWanted>();
    core.Destroy<OnlineMatchVsBot>();
}

static void EndAndSay(const Words& reason)
{
    Search::End();
    Say(reason, {.Seconds = 4});
}

// 1. To the room server

static void ConnectToServer()
{
    GoTo(Connecting, VelloranMirror::AnswerTime);
    VelloranMirror::ConnectToTheMaster();
}

void Search::Begin()
{
    MatchmakingRules::SetAppVersionFromVariantAndTable();
    // Left over from the last match.
    core.Destroy<PlayerDisconnected>();
    VelloranMirror::AbandonRoom();
    ConnectToServer();
}

void Search::BeginAgainstComputer()
{
    core.Destroy<PlayerDisconnected>();
    constexpr float pretendedConnecting = 2;
    GoTo(PretendingToConnect, pretendedConnecting);
}

/// Also draws the seed of the decks, which is otherwise the name of the room.
static void WaitForComputer()
{
    GoTo(WaitingForComputer);
    Preferences::Set(PrefsKeys::RandomSeedKey, Random::Int(1, seedLimit - 1));
}

static void ContinueOnceConnectedSystem()
{
    constexpr double slowPing = 700;
    const auto isSlow = VelloranMirror::instance().AveragePing >= slowPing || GameController::instance().TestHighPing;
    if (isSlow && MatchmakingRules::MayMeetBot())
        return WaitForComputer();
    if (isSlow)
        Say({"هشدار اینترنت بسیار ضعیف.", "Warning: Very slow Internet Connection", "اتصال إنترنت بطيء جدًا."});
    GoTo(AboutToJoin, secondsBeforeJoining);
}

// 2. Into a room

static void RequestRoom()
{
    GoTo(Joining, VelloranMirror::AnswerTime);
    if (!GameModes::IsFriendsTable())
        return PhotonMatchmakingService::JoinRandomRoom();
    const auto* room = core.Find<FriendsRoom>();
    if (!room)
        Search::End();
    else if (room->IsHost)
        PhotonMatchmakingService::CreateRoom(room->Name);
    else
        PhotonMatchmakingService::JoinSpecificRoom(room->Name);
}

/// Draws the room's name with `Chance`, because two devices whose `Random` has the same seed would choose the same name.
static void CreateRoomWithJoinRandomRoomFailedSystem()
{
    PhotonMatchmakingService::CreateRoom(QString::number(Chance::Generator().bounded(1, seedLimit)));
}

static void EndWithoutRoomSystem()
{
    EndAndSay({"میزی برای شما باز نشد. دوباره تلاش کنید.", "We couldn't open a table. Please try again.",
        "تعذر فتح طاولة لك. يرجى المحاولة مرة أخرى."});
}

/// Looks for another opponent. Friends have nobody else to wait for: their search ends with the `Failure`.
template <class Failure>
static void SearchAgainOrFail()
{
    if (!GameModes::IsFriendsTable())
        return SearchAgain();
    Search::End();
    core.Create<Failure>();
}

static void EnterRoomSystem()
{
    constexpr float closedRoomSeconds = 2;
    // If this device stood still after it had joined the room, that may be gone by now.
    if (!VelloranMirror::InRoom())
        return SearchAgainOrFail<FriendMatchFailedToStart>();
    const auto isOwnRoom = VelloranMirror::CurrentRoom()->customProperties.value("ServerId").toString() == BackendService::LocalId();
    core.Set<Server>(isOwnRoom);
    core.Set<Client>(!isOwnRoom);
    if (!FinalChecks::IsRoomForThisTable())
        SearchAgainOrFail<FriendMatchFailedToStart>();
    else if (!isOwnRoom)
        GoTo(IdentifyingOpponent, secondsToIdentifyOpponent);
    else if (GameModes::IsFriendsTable())
        GoTo(WaitingForPlayer);
    else
        GoTo(InOwnClosedRoom, closedRoomSeconds);
}

/// Waits in the player's own room, but only for a while: others who searched at the same moment may be waiting in theirs.
static void OpenRoomAndWait()
{
    PhotonMatchmakingService::OpenRoom();
    const auto patience = Chance::Generator().bounded(5, 16);
    GoTo(WaitingForPlayer, static_cast<float>(patience));
}

// 3. With an opponent

/// Somebody has entered the player's room. After a standstill of this device the room may be gone by the time it hears so.
static void CheckArrivedOpponentSystem()
{
    if (!VelloranMirror::InRoom())
        return;
    VelloranMirror::CurrentRoom()->SetCustomProperties({{"Start", BackendService::LocalId()}});
    PhotonMatchmakingService::CloseRoom();
    GoTo(IdentifyingOpponent, secondsToIdentifyOpponent);
}

static void CountDownToComputerMatchSystem()
{
    if (!core.Is<OpponentWanted>())
        return;
    VelloranMirror::AbandonRoom();
    GoTo(OpponentFound, secondsFromOpponentToMatch);
}

static void BeginMatch()
{
    core.Destroy<OpponentWanted>();
    core.Create<StartGameFromOnlineMatchmakingSection>();
}

/// A match of two people begins with its first cards. Until then whatever happens to either of them costs nobody anything.
static void AdvanceWithRoomSystem()
{
    if (CurrentStep() == IdentifyingOpponent && FinalChecks::StorePlayersIfIdentified())
        GoTo(OpponentFound, secondsFromOpponentToMatch);
    else if (CurrentStep() == WaitingForCards && !RoomTable::Text("cardsData").isEmpty())
        BeginMatch();
}

/// The room is lost, and the search goes on or ends. Not so against the computer, where the room was left on purpose.
static void HandleLostRoomSystem()
{
    const auto wasInRoom = CurrentStep() >= InOwnClosedRoom;
    if (wasInRoom && !core.Is<OnlineMatchVsBot>())
        SearchAgainOrFail<FriendMatchFailedToStart>();
}

static void HandleLostConnectionSystem()
{
    const auto wasConnected = CurrentStep() >= AboutToJoin;
    if (!wasConnected || core.Is<OnlineMatchVsBot>())
        return;
    if (GameModes::IsFriendsTable())
        return EndAndSay({"ارتباط با سرور قطع شد. دوباره تلاش کنید.", "The connection was lost. Please try again.",
            "انقطع الاتصال. يرجى المحاولة مرة أخرى."});
    LeaveTable();
    ConnectToServer();
}

// The end of a step

static void EndBecauseServerIsSilent()
{
    EndAndSay({"سرور پاسخ نمی‌دهد. کمی بعد دوباره تلاش کنید.",
        "The server isn't responding. Please try again later.", "الخادم لا يستجيب. يرجى المحاولة لاحقا."});
    VelloranMirror::StopClient();
}

static void HandleStepTimeoutSystem()
{
    switch (*CurrentStep()) {
    case Connecting:
    case Joining:
        return EndBecauseServerIsSilent();
    case PretendingToConnect:
        return WaitForComputer();
    case AboutToJoin:
        return RequestRoom();
    case InOwnClosedRoom:
        return OpenRoomAndWait();
    case WaitingForPlayer:
        return SearchAgain();
    case OpponentFound:
        if (core.Is<OnlineMatchVsBot>())
            return BeginMatch();
        return GoTo(WaitingForCards, VelloranMirror::AnswerTime);
    case IdentifyingOpponent:
    case WaitingForCards:
        return SearchAgainOrFail<FailedToReceiveMatchMakingData>();
    case WaitingForComputer:
        return;
    }
}

static void LeaveRoomAtMenuSystem()
{
    VelloranMirror::Disconnect("menu");
}

static void SetRandomSeedWithInPhotonRoomSystem()
{
    const auto seed = VelloranMirror::InRoom() ? WholeNumber(VelloranMirror::CurrentRoom()->Name) : std::nullopt;
    if (!seed)
        return;
    Random::Seed(*seed);
    Preferences::Set(PrefsKeys::RandomSeedKey, *seed);
}

/// Both devices have taken their seed from the room. Without a new one, chance would be the same on both after the match.
static void ReseedAfterRoomSystem()
{
    Random::Seed(static_cast<int>(Chance::Generator().generate()));
}

/// Finds or creates a room, waits until it holds two players who know each other, and counts down to the match.
struct PhotonMatchMakingFeature : Feature {
    PhotonMatchMakingFeature() : Feature("PhotonMatchMakingFeature")
    {
        using TimerCountedDown = Added<DecreasingTimerCore>;
        constexpr Unfiltered evenIfClickWasLastFrame;

        React<Added<OnDisconnectedFromMaster>, HandleLostConnectionSystem>();
        React<Added<OnConnectedToMaster>, ContinueOnceConnectedSystem>(IsSearchAt<Connecting>);
        React<Added<OnJoinRandomRoomFailed>, CreateRoomWithJoinRandomRoomFailedSystem>(IsSearchAt<Joining>);
        React<Added<OnCreateRoomFailed, OnJoinRoomFailed>, EndWithoutRoomSystem>(IsSearchAt<Joining>);
        React<Added<OnJoinRoomSuccessful>, EnterRoomSystem>(IsSearchAt<Joining>);
        React<Added<OnPlayerEnteredRoom>, CheckArrivedOpponentSystem>(IsSearchAt<InOwnClosedRoom, WaitingForPlayer>);
        React<Added<OnPlayerLeftRoom, OnLeftRoom>, HandleLostRoomSystem>();
        React<TimerCountedDown, AdvanceWithRoomSystem>(Holding<OpponentWanted>);
        React<Added<OnlineMatchVsBot>, CountDownToComputerMatchSystem>();
        React<TimerCountedDown, HandleStepTimeoutSystem>(Expired<OpponentWanted>);
        React<Added<OnChoseGameModePanelsExitClicked>, Search::End>(evenIfClickWasLastFrame);
        React<Added<MatchMakingInterrupted>, Search::End>();

        React<Added<OnMainMenu>, LeaveRoomAtMenuSystem>();
        React<Added<InPhotonMultiplayerRoom>, SetRandomSeedWithInPhotonRoomSystem>();
        React<Removed<InPhotonMultiplayerRoom>, ReseedAfterRoomSystem>();
    }
};

static const AllFeature::Registration<PhotonMatchMakingFeature> registration;
static const Busy search(Busy::Search, [] { return core.Has<OpponentWanted>(); });
