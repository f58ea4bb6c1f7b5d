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

// A search consists of steps, most of them with a time limit. `HandleStepTimeoutSystem` determines what follows when the time is up.

static void GoTo(SearchStep::Step step, float timeout = std::numeric_limits<float>::infinity())
{
    core.Set<OpponentWanted>();
    const auto search = core.Holder<OpponentWanted>();
    search.Replace<SearchStep>(step).Replace<DecreasingTimerCore>(timeout).Set<MatchMakingFinalCountdownTimer>(step == OpponentFound);
    search.Replace<NumberOfOnlinePlayersInCurrentRoom>(search.Get<SearchStep>().CountPlayers());
}

/// Returns the current step of the search. Without a search it returns an empty value, which is less than every step.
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
    // Delete the record of an unfinished match. `LeaveGameFeature` stores it as soon as there is an opponent, before the match begins.
    Preferences::Delete(PrefsKeys::LeaveOnlineGame);
    const auto mayServerStillPutPlayerIntoRoom = CurrentStep() == Joining;
    if (mayServerStillPutPlayerIntoRoom)
        VelloranMirror::LeaveRoom();
    else
        VelloranMirror::AbandonRoom();
    // Remove the cards if the server has already dealt them.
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

// 1. Connect to the room server

static void ConnectToServer()
{
    GoTo(Connecting, VelloranMirror::AnswerTime);
    VelloranMirror::ConnectToTheMaster();
}

void Search::Begin()
{
    MatchmakingRules::SetAppVersionFromVariantAndTable();
    // Remove what is left of the previous match.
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

/// Waits for the computer to join as the opponent. Also stores a random seed for shuffling the cards. Normally, the room's name is the
/// seed, but here the player doesn't enter a room.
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

// 2. Enter a room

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

/// Creates a room with a random name. The name comes from `Chance`, because two devices with the same seed in `Random` would choose the
/// same name.
static void CreateRoomWithJoinRandomRoomFailedSystem()
{
    PhotonMatchmakingService::CreateRoom(QString::number(Chance::Generator().bounded(1, seedLimit)));
}

static void EndWithoutRoomSystem()
{
    EndAndSay({"میزی برای شما باز نشد. دوباره تلاش کنید.", "We couldn't open a table. Please try again.",
        "تعذر فتح طاولة لك. يرجى المحاولة مرة أخرى."});
}

/// Searches for another opponent, or ends the search and creates `Failure` if the player wanted a match with a friend.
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
    // If this device stalled after joining the room, the player may no longer be in it.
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

/// Opens the player's room and waits 5 to 15 seconds for an opponent. After that the search starts again, because other players may be
/// waiting in rooms of their own.
static void OpenRoomAndWait()
{
    PhotonMatchmakingService::OpenRoom();
    const auto patience = Chance::Generator().bounded(5, 16);
    GoTo(WaitingForPlayer, static_cast<float>(patience));
}

// 3. Start the match with an opponent

/// Asks the server to prepare the match when an opponent has entered the player's room. Does nothing if the player is no longer in the
/// room, which can happen if this device stalled.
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

/// Goes to the next step when the opponent's data or the first cards arrive. A match between two people begins, and its entry fee is
/// charged, only when the first cards have arrived.
static void AdvanceWithRoomSystem()
{
    if (CurrentStep() == IdentifyingOpponent && FinalChecks::StorePlayersIfIdentified())
        GoTo(OpponentFound, secondsFromOpponentToMatch);
    else if (CurrentStep() == WaitingForCards && !RoomTable::Text("cardsData").isEmpty())
        BeginMatch();
}

/// Searches again if the player or the opponent is no longer in the room. At a friends' table, ends the search instead. Does nothing if
/// the opponent is the computer, because no room is needed then.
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

// When a step times out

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

/// Sets a new random seed. Both devices used the seed of the room, and would otherwise get the same random numbers after the match.
static void ReseedAfterRoomSystem()
{
    Random::Seed(static_cast<int>(Chance::Generator().generate()));
}

/// Searches for an opponent: finds or creates a room, waits until both players are identified, and counts down to the match.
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
