#include "Features/Table/CollectFeature/Capture.h"

#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Common/SharedServices/MathService.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Online/OnlineFeatures/NewOnlineService.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/CollectFeature/CollectFeature.h"
#include "Features/Table/CollectFeature/Components.h"
#include "Features/Table/DroppingFeature/Components.h"
#include "Features/Table/GameModesFeature/GameModes.h"
#include "Features/Table/PlayersFeature/Seats.h"

#include <QStringList>

static void Trace(const QString& step)
{
    DebugService::LogError("Buggy System " + step);
}

void Capture(const std::vector<GameEntity>& taken)
{
    const auto dropped = Cards::Dropped();
    const auto playerId = dropped.Get<DroppedCard>().WhoDroppedMe;
    const auto total = static_cast<int>(taken.size()) + 1;
    QStringList ids;
    int position = 0;
    const auto take = [&](GameEntity card) {
        card.Replace<WonByPlayerCard>(playerId, position++, total, false);
        ids.append(QString::number(card.Get<CardId>().Id));
    };
    take(dropped);
    for (const auto card : taken)
        take(card);
    game.Create<SendWonByPlayerMessage>(ids.join('-'));
}

void CaptureByPlayer(const std::vector<GameEntity>& taken)
{
    const auto isLocal = Cards::Dropped().Get<DroppedCard>().WhoDroppedMe == Seats::Local();
    Capture(taken);
    if (taken.size() < 4)
        return;
    Trace("8");
    if (isLocal)
        RequestMatchChallenge(
            DailyChallengeMode::Win4CardsWithOneDropInQuickMatchOrOffline, DailyChallengeMode::Win4CardsWithOneDropInTurboOrOffline);
}

bool CanTake(const std::vector<GameEntity>& chosen)
{
    const auto rank = Cards::RankOf(Cards::Dropped());
    if (rank > 10)
        return chosen.size() == 1 && Cards::RankOf(chosen.front()) == rank;
    return MathService::MultiCollecterChecker(Cards::RanksOf(chosen), rank);
}

void RequestMatchChallenge(DailyChallengeMode inQuickMatch, DailyChallengeMode inTurbo)
{
    const auto mode = GameModes::CurrentMode();
    if (mode == GameMode::OnlineQuickMatch || mode == GameMode::OfflineMatch)
        core.Create<RequestChallenge>(inQuickMatch);
    if (mode == GameMode::OnlineTurbo || mode == GameMode::OfflineMatch)
        core.Create<RequestChallenge>(inTurbo);
}

/// Charbarg's Queens and Kings take one of their own.
static void CaptureFaceCard(const std::vector<GameEntity>& chosen, int rank)
{
    Trace("9");
    if (chosen.size() != 1)
        return;
    Trace("10");
    if (Cards::RankOf(chosen.front()) != rank)
        return;
    Trace("11");
    Capture(chosen);
    if (core.Is<OnlineMatchVsBot>())
        NewOnlineService::instance().TurnProhibitorForFakeOnline();
}

/// Charbarg's number cards make eleven with what they take.
static void CaptureEleven(const std::vector<GameEntity>& chosen, int rank)
{
    const auto sum = Cards::SumOf(chosen);
    Trace("3");
    Trace(QString("4: %1").arg(sum));
    Trace("5");
    if (sum > 10)
        return;
    Trace("6");
    if (rank + sum != 11)
        return;
    Trace("7");
    CaptureByPlayer(chosen);
}

void AddWonByPlayerToCardWithChosenForCollectSystem(const std::vector<GameEntity>& changed)
{
    for (std::size_t i = 0; i < changed.size(); ++i)
        Trace("1");
    Trace("2");
    const auto chosen = Cards::Chosen();
    for (const auto card : chosen)
        Trace("this is the chosen card: " + Cards::Describe(card));
    const auto rank = Cards::RankOf(Cards::Dropped());
    if (rank > Cards::Jack)
        CaptureFaceCard(chosen, rank);
    else if (rank < Cards::Jack)
        CaptureEleven(chosen, rank);
}

/// Ridad leaves nothing on the table that the dropped card could take as well, but for face cards.
static bool LeavesGroup(int rank)
{
    auto rest = Cards::OnTable();
    std::erase_if(rest, [](GameEntity card) { return card.Is<ChosenForCollect>(); });
    return rank <= 10 && MathService::CalculateCombinations(Cards::RanksOf(rest), rank) > 0;
}

void AddRidadWonByPlayerToCardWithChosenForCollectSystem()
{
    DebugService::Log("Buggy System 2");
    const auto chosen = Cards::Chosen();
    const auto rank = Cards::RankOf(Cards::Dropped());
    if (rank == Cards::Jack || !CanTake(chosen) || LeavesGroup(rank))
        return;
    DebugService::Log("Buggy System 7");
    CaptureByPlayer(chosen);
}

void AddRidadBotWonByPlayerToCardWithChosenForCollectSystem()
{
    DebugService::Log("Buggy System 7");
    Capture(game.All<RidadBotChosenForCollect>());
}
