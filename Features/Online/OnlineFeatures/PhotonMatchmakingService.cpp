/*
 * Creates, joins, opens and closes rooms for the search for an opponent. New rooms carry the
 * values of `TermsOfRoom`, and a random join asks for the same values unless the back end switches
 * this filter off. Delayed steps hold on to a component of the search and do nothing once it is
 * gone, so `EndSearch` also cancels what is still pending.
 */
#include "Features/Online/OnlineFeatures/PhotonMatchmakingService.h"

#include "Engine/Random.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/BackendTitleService.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Table/TableServices/NewOnlineService.h"

/// What must be equal for two players to meet.
static QVariantHash TermsOfRoom()
{
    return {
        {"GameVariant", VelloranMirror::AppSettings.AppVersion},
        {"GameType", GameModes::GameNames[static_cast<int>(GameModes::CurrentGame())]},
        {"MainGame", "Tavrenholt"},
        {"NewGameMode", "ServerSide"},
    };
}

static void AskSoon(std::function<void()> ask)
{
    // The holder is taken now, so `JoiningPhotonRoomInProgress` must exist before a join is
    // requested, or nothing is sent.
    GameController::DoActionWithDelay(0.5f, [ask, request = core.Holder<JoiningPhotonRoomInProgress>()] {
        if (request)
            ask();
    });
}

namespace PhotonMatchmakingService {

void CreateRoom(const QString& name)
{
    const auto me = BackendService::LocalId();
    const auto seat = Random::Int(1, 2);
    // Drawn separately from the seat, so that the creator of the room doesn't always begin.
    const auto opener = NewOnlineService::instance().FirstTurnAlwaysMe ? seat : Random::Int(1, 2);

    RoomOptions options;
    options.Name = name;
    // Friends join by name, so their room is open at once and can stay hidden.
    // `MakeRoomJoinableAfterDelay` opens the others.
    options.IsOpen = GameModes::IsFriendsTable();
    options.IsVisible = false;
    options.MaxPlayer = 2;
    options.CustomRoomProperties = TermsOfRoom();
    options.CustomRoomProperties.insert({
        {"FirstTurn", opener},
        {"SelfId", me + '_' + QString::number(seat)},
        {"ServerId", me},
        {"TableMode", GameModes::Current().Name},
    });
    // The four keys of `TermsOfRoom`, which `JoinRandomRoom` filters by, and the table's mode.
    options.CustomPropertiesForLobby = {"NewGameMode", "GameVariant", "GameType", "MainGame", "TableMode"};
    VelloranMirror::CreateRoom(options);
}

void JoinRandomRoom()
{
    AskSoon(
        [] { VelloranMirror::JoinRandomRoom(BackendTitleService::Setting("IgnoreGameVariantForNow") ? QVariantHash() : TermsOfRoom()); });
}

void JoinSpecificRoom(const QString& name)
{
    AskSoon([name] { VelloranMirror::JoinRoom(name, VelloranMirror::AppSettings.AppVersion); });
}

void MakeRoomJoinableAfterDelay()
{
    // Two seconds later, the search may be over, the computer may have become the opponent, or the
    // room may be gone. Nothing is opened then.
    GameController::DoActionWithDelay(2, [search = core.Holder<OpponentWanted>()] {
        if (!search || core.Is<OnlineMatchVsBot>() || GameModes::IsFriendsTable() || !VelloranMirror::InRoom())
            return;
        VelloranMirror::CurrentRoom()->SetIsVisible(true);
        VelloranMirror::CurrentRoom()->SetIsOpen(true);
    });
}

void CloseRoom()
{
    if (!VelloranMirror::InRoom())
        return;
    VelloranMirror::CurrentRoom()->SetIsOpen(false);
    VelloranMirror::CurrentRoom()->SetIsVisible(false);
}

void EndSearch()
{
    // Must come before `OpponentWanted` is removed. Once a match has begun, `OpponentWanted` is
    // gone, so a running match against the computer keeps `OnlineMatchVsBot`.
    if (core.Is<OpponentWanted>())
        core.Remove<OnlineMatchVsBot>();
    core.Remove<OpponentWanted>();
    core.Remove<AuthenticatingToMasterServerInProgress>();
    core.Remove<JoiningPhotonRoomInProgress>();
    core.Remove<AddOnlineBotDelay>();
    core.Remove<NumberOfOnlinePlayersInCurrentRoom>();
    core.Remove<MatchMakingFinalChecks>();
    core.Remove<MatchMakingFirstCountdownTimer>();
    core.Remove<MatchMakingFinalCountdownTimer>();
}

} // namespace PhotonMatchmakingService
