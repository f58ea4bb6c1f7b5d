#include "Features/Bots/BotArtificialIntelligenceFeature/BotRules.h"

#include "Features/Common/GameController/GameController.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Table/CardsFeature/Cards.h"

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
    return Cards::Contain(RivalCards, rank, suit);
}

void LogScore(const char* what, int value)
{
    if (GameController::instance().IsDebugMode)
        DebugService::Log(QString("%1: %2").arg(what).arg(value));
}

int ScoreOf(const BotOutlook& move, std::span<const BotPrize> prizes, std::span<const BotRule> rules, int score)
{
    const auto add = [&](const char* name, int points) {
        score += points;
        LogScore(name, score);
    };
    LogScore("Left", move.LeftSum);
    LogScore("Taken", move.TakenSum);
    for (const auto card : move.Taken) {
        add("Collect", 1);
        for (const auto& prize : prizes)
            if (Cards::Is(card, prize.Rank, prize.Suit.value_or(Cards::SuitOf(card))))
                add(prize.Name, prize.Points);
    }
    for (const auto& rule : rules)
        if (rule.Applies(move))
            add(rule.Name, rule.Points);
    LogScore("Score", score);
    return score;
}
