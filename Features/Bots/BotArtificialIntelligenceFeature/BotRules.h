#pragma once

#include "Features/Bots/BotArtificialIntelligenceFeature/BotMoves.h"
#include "Features/Table/CardsFeature/Components.h"

#include <span>

/// A move of Ridad or Cassino with what there is to say about it.
struct BotOutlook {
    BotOutlook(const BotMove& move, const std::vector<GameEntity>& rivalCards);

    bool Drops(int rank) const;
    bool Drops(int rank, CardSuit suit) const;
    /// The dropped card is given away.
    bool GivesAway(int rank) const { return Taken.empty() && Drops(rank); }
    bool GivesAway(int rank, CardSuit suit) const { return Taken.empty() && Drops(rank, suit); }

    bool Sweeps() const { return !Taken.empty() && Left.empty(); }
    bool LeavesSum(int from, int to) const { return from <= LeftSum && LeftSum <= to; }
    bool LeavesOneCard(int fromRank, int toRank) const { return Left.size() == 1 && LeavesSum(fromRank, toRank); }
    bool RivalHolds(int rank) const;
    bool RivalHolds(int rank, CardSuit suit) const;

    GameEntity DropCard;
    /// With the dropped card; empty if the move takes nothing.
    const std::vector<GameEntity>& Taken;
    const std::vector<GameEntity>& Left;
    const std::vector<GameEntity>& RivalCards;
    int TakenSum;
    int LeftSum;
};

/// A card that is worth more than the one point of any other.
struct BotPrize {
    const char* Name;
    int Points;
    int Rank;
    /// Without it any suit will do.
    std::optional<CardSuit> Suit = {};
};

struct BotRule {
    const char* Name;
    int Points;
    bool (*Applies)(const BotOutlook&);
};

/// A step of the weighing, in debug mode.
void LogScore(const char* what, int value);

/// Adds to `score` what the taken cards are worth, and the points of all rules that apply.
int ScoreOf(const BotOutlook& move, std::span<const BotPrize> prizes, std::span<const BotRule> rules, int score = 0);
