#include "Features/Bots/BotArtificialIntelligenceFeature/BotRules.h"

#include "Features/Common/GameController/GameController.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Table/CardsFeature/Cards.h"

#include <numeric>

BotOutlook::BotOutlook(const BotMove& move, const std::vector<GameEntity>& rivalCards) :
    DropCard(move.DropCard), Taken(move.CollectedCardsList), Left(move.RemainOnTableCardsList), RivalCards(rivalCards),
    TakenSum(Cards::SumOf(Taken)), LeftSum(Cards::SumOf(Left))
{
}

bool BotOutlook::Drops(int rank) const
{
    return Cards::RankOf(DropCard) == rank;
}

bool BotOutlook::Drops(int rank, CardSuit suit) const
{
    return Cards::Is(DropCard, rank, suit);
}

bool BotOutlook::RivalHolds(int rank) const
{
    return Cards::CountRank(RivalCards, rank) > 0;
}

bool BotOutlook::RivalHolds(int rank, CardSuit suit) const
{
    return std::ranges::any_of(RivalCards, [&](GameEntity card) { return Cards::Is(card, rank, suit); });
}

static void Log(const char* what, int value)
{
    if (GameController::instance().IsDebugMode)
        DebugService::Log(QString("%1: %2").arg(what).arg(value));
}

int ScoreOf(const BotOutlook& move, int (*worthOf)(GameEntity card), std::span<const BotRule> rules)
{
    Log("Left", move.LeftSum);
    Log("Taken", move.TakenSum);
    auto score = std::transform_reduce(move.Taken.begin(), move.Taken.end(), 0, std::plus(), worthOf);
    Log("Collect", score);
    for (const auto& rule : rules) {
        if (!rule.Applies(move))
            continue;
        score += rule.Points;
        Log(rule.Name, score);
    }
    return score;
}
