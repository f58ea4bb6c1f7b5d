#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Bots/OpponentMetaDataFeature/Components.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Common/TimerFeature/Components.h"
#include "Features/Economy/CosmeticCardsFeature/Components.h"
#include "Features/Friends/PlayfabGroupsFeature/Components.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Online/PhotonMatchMakingFeature/PhotonMatchMakingFeature.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"
#include "Features/Table/SelfFeature/Components.h"
#include "Features/Table/StartGameFeature/Components.h"

static bool IsPersonWanted()
{
    return core.Is<OpponentWanted>() && !core.Is<OnlineMatchVsBot>() && VelloranMirror::InRoom();
}

static void CountDown()
{
    core.Replace<MatchMakingFinalCountdownTimer>().Replace<DecreasingTimerCore>(4.f);
}

void WriteRoomPropsForStartGameSystem()
{
    if (core.Is<Server>() && IsPersonWanted())
        VelloranMirror::CurrentRoom()->SetCustomProperties({{"Start", BackendService::LocalId()}});
}

void StartOnlineGameWithRoomPropsSystem(CoreEntity update)
{
    if (update.Get<OnRoomPropertiesUpdated>().propertiesThatChanged_Mirror.contains("Start") && IsPersonWanted())
        core.Replace<MatchMakingFinalChecks>().Replace<DecreasingTimerCore>(MatchMakingFinalChecks::Length);
}

static int SeatOf(const VlmPlayer& player)
{
    return player.customProperties.value("id").toInt();
}

/// Gifts, friendships and reports go to the id in the text, so it must be the one that the server knows.
static void Introduce(const VlmPlayer& opponent)
{
    auto fields = opponent.customProperties.value("MetaData").toString().split('-');
    fields.resize(8);
    core.Holder<OpponentMetaData>().Remove<OpponentTeamName>();
    core.Replace<OpponentMetaData>(fields.join('-') + '-' + opponent.uniqueId);
    if (const auto pieces = opponent.customProperties.value("CosmeticCard").toString().split('-'); pieces.size() == 4)
        game.Replace<OpponentCosmeticCardData>(pieces[0].toInt(), pieces[1].toInt(), pieces[2].toInt(), pieces[3].toInt());
}

/// Says whether the room holds the player and one other, each with an identity and a seat of his own, for a match at the
/// player's table. Its creator may have named another one, whose matches are shorter or longer.
static bool TakeSeats()
{
    if (!VelloranMirror::InRoom() || VelloranMirror::CurrentRoom()->playersInRoom.size() != 2
        || VelloranMirror::CurrentRoom()->customProperties.value("TableMode").toString() != GameModes::Current().Name)
        return false;
    const auto& players = VelloranMirror::CurrentRoom()->playersInRoom;
    const auto& me = players[players[0].isLocal ? 0 : 1];
    const auto& opponent = players[players[0].isLocal ? 1 : 0];
    const auto isKnown = [](const VlmPlayer& player) {
        return player.customProperties.contains("MetaData") && (SeatOf(player) == 1 || SeatOf(player) == 2);
    };
    if (!me.isLocal || opponent.isLocal || !isKnown(me) || !isKnown(opponent) || SeatOf(me) == SeatOf(opponent))
        return false;
    // Known before the first deal, the seat lets a match that is left at once have a winner.
    game.Replace<Self>(SeatOf(me));
    Introduce(opponent);
    return true;
}

void CheckLastMatchmakingFactorsSystem(CoreEntity checks)
{
    if (TakeSeats()) {
        checks.Destroy();
        CountDown();
    } else if (Expired<MatchMakingFinalChecks>(checks)) {
        checks.Destroy();
        core.Create<FailedToReceiveMatchMakingData>();
    }
}

void CreateMatchmakingInterruptedWithFailedToReceiveMatchmakingDataSystem()
{
    Preferences::Delete(PrefsKeys::LeaveOnlineGame);
    core.Set<MatchMakingInterrupted>();
}

void CreateMatchMakingFirstCountdownAsServerWithOnlineMatchVsBotSystem()
{
    if (core.Is<Server>())
        CountDown();
}

void RemoveMatchmakingFinalCountDownAndCreateStartGameFromOnlineSectionWithTimerSystem(CoreEntity countdown)
{
    countdown.Destroy();
    core.Remove<OpponentWanted>();
    core.Remove<MatchMakingFirstCountdownTimer>();
    core.Create<StartGameFromOnlineMatchmakingSection>();
}
