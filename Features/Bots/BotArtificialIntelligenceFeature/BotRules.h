#pragma once

#include "Features/Bots/BotArtificialIntelligenceFeature/BotMoves.h"
#include "Features/Table/CardsFeature/Components.h"

#include <span>

/// A move in Ridad or Cassino, with the information that a `BotRule` needs to judge it.
struct BotOutlook {
    BotOutlook(const BotMove& move, const std::vector<GameEntity>& rivalCards);

    bool Drops(int rank) const;
    bool Drops(int rank, CardSuit suit) const;
    /// Returns whether the move drops this card without capturing anything.
    bool GivesAway(int rank) const { return Taken.empty() && Drops(rank); }
    bool GivesAway(int rank, CardSuit suit) const { return Taken.empty() && Drops(rank, suit); }

    bool Sweeps() const { return !Taken.empty() && Left.empty(); }
    bool LeavesSum(int from, int to) const { return from <= LeftSum && LeftSum <= to; }
    bool LeavesOneCard(int fromRank, int toRank) const { return Left.size() == 1 && LeavesSum(fromRank, toRank); }
    bool RivalHolds(int rank) const;
    bool RivalHolds(int rank, CardSuit suit) const;

    GameEntity DropCard;
    /// Includes the dropped card. Empty if the move captures nothing.
    const std::vector<GameEntity>& Taken;
    const std::vector<GameEntity>& Left;
    const std::vector<GameEntity>& RivalCards;
    int TakenSum;
    int LeftSum;
};

/// A card whose capture gives extra points, in addition to the one point that each captured card gives.
struct BotPrize {
    const char* Name;
    int Points;
    int Rank;
    /// If empty, the suit doesn't matter.
    std::optional<CardSuit> Suit = {};
};

struct BotRule {
    const char* Name;
    int Points;
    bool (*Applies)(const BotOutlook&);
};

/// Logs a step of the scoring, in debug mode only.
void LogScore(const char* what, int value);

/// Returns `score` plus the points for the captured cards and for all rules that apply.
int ScoreOf(const BotOutlook& move, std::span<const BotPrize> prizes, std::span<const BotRule> rules, int score = 0);
