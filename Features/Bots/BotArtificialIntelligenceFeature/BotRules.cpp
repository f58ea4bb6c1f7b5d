/*
 * Rates one move by adding up points. `BotOutlook` computes the sums of the captured and the
 * remaining cards once for all rules, and `ScoreOf` adds the points for each captured card, each
 * matching prize and each rule that applies.
 */
#include "Features/Bots/BotArtificialIntelligenceFeature/BotRules.h"

#include "Features/Common/GameController/GameController.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Table/CardsFeature/Cards.h"

// Keeps references to the move's lists and to `rivalCards`, so these must outlive the outlook. The
// sums are computed from `Taken` and `Left`, which must stay declared before them.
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

// Three taken cards, one of them with a prize of 5, and a rule of -2 turn a score of 0 into 3 + 5
// - 2 = 6.
int ScoreOf(const BotOutlook& move, std::span<const BotPrize> prizes, std::span<const BotRule> rules, int score)
{
    LogScore("Left", move.LeftSum);
    LogScore("Taken", move.TakenSum);
    const auto addPoints = [&](const char* reason, int points) {
        score += points;
        LogScore(reason, score);
    };
    for (const auto card : move.Taken) {
        addPoints("Collect", 1);
        for (const auto& prize : prizes) {
            // A prize without a suit borrows the card's own suit, so that only the rank decides.
            const auto wantedSuit = prize.Suit.value_or(Cards::SuitOf(card));
            if (Cards::Is(card, prize.Rank, wantedSuit))
                addPoints(prize.Name, prize.Points);
        }
    }
    for (const auto& rule : rules)
        if (rule.Applies(move))
            addPoints(rule.Name, rule.Points);
    LogScore("Score", score);
    return score;
}
