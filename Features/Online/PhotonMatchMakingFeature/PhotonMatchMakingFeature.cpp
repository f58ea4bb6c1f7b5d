#include "Features/Online/PhotonMatchMakingFeature/PhotonMatchMakingFeature.h"

#include "Engine/Preferences.h"
#include "Engine/Random.h"
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Common/SharedServices/WholeNumbers.h"
#include "Features/Common/TimerFeature/Components.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Friends/PlayfabFriendsFeature/Components.h"
#include "Features/Online/OnlineFeatures/PhotonMatchmakingService.h"
#include "Features/Online/PhotonCallBacksFeature/Components.h"
#include "Features/Progress/MMRFeature/Components.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"
#include "Features/Shell/TipsFeature/Components.h"
#include "Features/Table/ResetTableFeature/Components.h"
#include "Features/Table/StartGameFeature/Components.h"
#include "Platform/Chance.h"

static const AllFeature::Place<PhotonMatchMakingFeature> place;

static void BeginToJoin()
{
    core.Replace<JoiningPhotonRoomInProgress>().Replace<DecreasingTimerCore>(VelloranMirror::AnswerTime);
}

static void JoinRoomWithOnConnectedToMasterSystem(CoreEntity report)
{
    if (report.Get<OnConnectedToMaster>().FromWhere != ConnectToMirrorFrom::MatchMaking || !core.Is<OpponentWanted>())
        return;
    if (GameModes::CurrentMode() == GameMode::OfflineMatch) {
        core.Create<ChoseRoomFirstWarning>();
        PhotonMatchmakingService::EndSearch();
    } else if (!GameModes::IsFriendsTable()) {
        BeginToJoin();
        PhotonMatchmakingService::JoinRandomRoom();
    } else if (const auto* invited = core.Find<CreatingGameFromFriendsSection>()) {
        BeginToJoin();
        PhotonMatchmakingService::CreateRoom(invited->roomName);
    } else if (const auto* accepted = core.Find<JoiningGameFromFriendsSection>()) {
        BeginToJoin();
        PhotonMatchmakingService::JoinSpecificRoom(accepted->roomName);
    } else {
        PhotonMatchmakingService::EndSearch();
    }
}

/// Not by `Random`: the last match has seeded that alike on two devices, which would now ask for the same name.
static void CreateRoomWithJoinRandomRoomFailedSystem()
{
    if (core.Is<JoiningPhotonRoomInProgress>())
        PhotonMatchmakingService::CreateRoom(QString::number(Chance::Source().bounded(1, 499'999'999)));
}

static void EndSearchWithoutRoomSystem()
{
    if (!core.Is<OpponentWanted>())
        return;
    PhotonMatchmakingService::EndSearch();
    Say({"میزی برای شما باز نشد. دوباره تلاش کنید.", "No table could be opened for you. Please try again.",
        "تعذر فتح طاولة لك. يرجى المحاولة مرة أخرى."});
}

static void InterruptWithoutAnswerSystem()
{
    core.Set<MatchMakingInterrupted>();
    Say({"سرور پاسخ نمی‌دهد. کمی بعد دوباره تلاش کنید.",
        "The server does not answer. Please try again later.", "الخادم لا يستجيب. يرجى المحاولة لاحقا."});
}

/// The player may have given up while the answer was on its way.
static void RemoveJoiningPhotonRoomInProgressSystem()
{
    core.Remove<JoiningPhotonRoomInProgress>();
    if (!core.Is<OpponentWanted>())
        VelloranMirror::Disconnect("search over");
}

static void DisconnectFromMasterServerWithChoseGameExitClickedSystem()
{
    VelloranMirror::Disconnect("exit");
    PhotonMatchmakingService::EndSearch();
}

static void DisconnectFromMasterServerWithOnMainMenuSystem()
{
    VelloranMirror::Disconnect("menu");
}

static void CreateAndUpdateNumberOfOnlinePlayersInCurrentRoomSystem()
{
    if (!VelloranMirror::InRoom() || !core.Is<OpponentWanted>())
        return;
    const auto players = VelloranMirror::CurrentRoom()->PlayerCount();
    core.Replace<NumberOfOnlinePlayersInCurrentRoom>(players);
    // A full room has no exit button, and its creator may never write the start mark.
    if (players > 1)
        core.Holder<OpponentWanted>().Replace<DecreasingTimerCore>(VelloranMirror::AnswerTime);
}

static void GiveUpWithoutStartSystem(CoreEntity search)
{
    search.Remove<DecreasingTimerCore>();
    core.Create<FailedToReceiveMatchMakingData>();
}

static void CreateServerAndClientSystem()
{
    if (!VelloranMirror::InRoom())
        return;
    core.Remove<Server>();
    core.Remove<Client>();
    if (VelloranMirror::CurrentRoom()->customProperties.value("ServerId").toString() == BackendService::LocalId())
        core.Set<Server>();
    else
        core.Set<Client>();
}

static void SetRandomSeedWithInPhotonRoomSystem()
{
    const auto seed = VelloranMirror::InRoom() ? WholeNumber(VelloranMirror::CurrentRoom()->Name) : std::nullopt;
    if (!seed)
        return;
    Random::Seed(*seed);
    Preferences::Set(PrefsKeys::RandomSeedKey, *seed);
}

/// Without a room's name every player would be dealt the same decks.
static void SetRandomSeedWithFakeConnectSystem()
{
    Preferences::Set(PrefsKeys::RandomSeedKey, Random::Int(1, 499'999'998));
}

static void ResetWithFailedToReceiveMatchmakingDataSystem()
{
    GameController::DoActionWithDelay(0.1f, [] { game.Create<ResetGame>(); });
}

static void RemoveMatchMakingInterruptedSystem()
{
    core.Remove<MatchMakingInterrupted>();
}

/// A search that was given up has left its own trace.
static void RemovePlayerDisconnectedWithCountdownSystem()
{
    core.Remove<PlayerDisconnected>();
}

static void MakeRoomNotJoinableWithClientMetaDataReceievedSystem()
{
    if (core.Is<Server>())
        PhotonMatchmakingService::CloseRoom();
}

static void RemoveInMatchMakingPrefsWithGameStartSystem()
{
    Preferences::Delete(PrefsKeys::IsInMatchmakingKey);
}

static void RemoveInMatchMakingPrefsWithTimerSystem(CoreEntity client)
{
    client.Remove<DecreasingTimerCore>();
    Preferences::Delete(PrefsKeys::IsInMatchmakingKey);
}

static void PunishDodgedMatchmakingPlayersSystem(CoreEntity dodge)
{
    core.Create<IncreaseCredit>(-dodge.Get<DodgedMatchMaking>().quickMatchFee);
    core.Create<MMRUpdater>(-25);
    Preferences::Delete(PrefsKeys::IsInMatchmakingKey);
}

static bool IsUnanswered(CoreEntity step)
{
    return Expired<AuthenticatingToMasterServerInProgress>(step) || Expired<JoiningPhotonRoomInProgress>(step);
}

PhotonMatchMakingFeature::PhotonMatchMakingFeature() : Feature("PhotonMatchMakingFeature")
{
    using Tick = Added<DecreasingTimerCore>;

    React<Added<OnConnectedToMaster>, JoinRoomWithOnConnectedToMasterSystem>();
    React<Added<OnJoinRandomRoomFailed>, CreateRoomWithJoinRandomRoomFailedSystem>();
    React<Added<OnCreateRoomFailed, OnJoinRoomFailed>, EndSearchWithoutRoomSystem>();
    React<Tick, InterruptWithoutAnswerSystem>(IsUnanswered);
    React<Added<OnChoseGameModePanelsExitClicked>, DisconnectFromMasterServerWithChoseGameExitClickedSystem>(Unfiltered{});
    React<Added<OnJoinRoomSuccessful>, RemoveJoiningPhotonRoomInProgressSystem>();
    React<Added<OnMainMenu>, DisconnectFromMasterServerWithOnMainMenuSystem>();
    React<Added<OnPlayerEnteredRoom, InPhotonMultiplayerRoom, OnPlayerLeftRoom>, CreateAndUpdateNumberOfOnlinePlayersInCurrentRoomSystem>();
    React<Added<OnJoinRoomSuccessful>, CreateServerAndClientSystem>();
    React<Added<Server>, PhotonMatchmakingService::MakeRoomJoinableAfterDelay>();
    React<Added<InPhotonMultiplayerRoom>, SetRandomSeedWithInPhotonRoomSystem>();
    React<Added<FakeConnect>, SetRandomSeedWithFakeConnectSystem>();

    React<Added<OnPlayerEnteredRoom>, WriteRoomPropsForStartGameSystem>();
    React<Added<OnRoomPropertiesUpdated>, StartOnlineGameWithRoomPropsSystem>();
    React<Tick, CheckLastMatchmakingFactorsSystem>(Holding<MatchMakingFinalChecks>);
    React<Tick, GiveUpWithoutStartSystem>(Expired<OpponentWanted>);
    React<Added<FailedToReceiveMatchMakingData>, CreateMatchmakingInterruptedWithFailedToReceiveMatchmakingDataSystem>();
    React<Added<FailedToReceiveMatchMakingData>, ResetWithFailedToReceiveMatchmakingDataSystem>();
    React<Added<OnlineMatchVsBot>, CreateMatchMakingFirstCountdownAsServerWithOnlineMatchVsBotSystem>();
    React<Added<MatchMakingFinalCountdownTimer>, RemovePlayerDisconnectedWithCountdownSystem>();
    React<Tick, RemoveMatchmakingFinalCountDownAndCreateStartGameFromOnlineSectionWithTimerSystem>(Expired<MatchMakingFinalCountdownTimer>);

    // While it is set no result is shown, of an offline match either.
    React<Added<OnChoseGameModePanelAcceptClicked, OnStartOfflineGameClicked>, RemoveMatchMakingInterruptedSystem>();
    React<Added<OnPlayerEnteredRoom>, MakeRoomNotJoinableWithClientMetaDataReceievedSystem>();
    React<Added<StartGame>, RemoveInMatchMakingPrefsWithGameStartSystem>();
    React<Tick, RemoveInMatchMakingPrefsWithTimerSystem>(Expired<Client>);
    React<Added<DodgedMatchMaking>, PunishDodgedMatchmakingPlayersSystem>();
}
