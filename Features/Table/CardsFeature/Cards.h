#pragma once

#include "Features/Table/CardsFeature/Components.h"

#include <QString>
#include <vector>

/// Functions that find cards and return their properties. Found cards are listed in the order in which they were created.
namespace Cards {

inline constexpr int Ace = 1;
inline constexpr int Jack = 11;
inline constexpr int Queen = 12;
inline constexpr int King = 13;

/// The number of cards in both hands together, right after a deal.
inline constexpr int CountInFullHands = 8;

/// Returns whether this is the rank of a Jack, Queen or King. These cards are usually captured by a card of the same rank, and never as
/// part of a sum.
constexpr bool IsFaceRank(int rank)
{
    return rank >= Jack;
}

int IdOf(GameEntity card);
int RankOf(GameEntity card);
CardSuit SuitOf(GameEntity card);
/// Returns the card's build value in Cassino, or 0 if it has none. For a table card, this is the value of the build that it belongs to.
/// For a hand card, it is the value of the build that the card is reserved to capture.
int BuildOf(GameEntity card);
bool BelongsToBuild(GameEntity card);
bool IsFaceCard(GameEntity card);
std::vector<int> RanksOf(const std::vector<GameEntity>& cards);
std::vector<int> IdsOf(const std::vector<GameEntity>& cards);
int SumOf(const std::vector<GameEntity>& cards);
bool Is(GameEntity card, int rank, CardSuit suit);
bool Contain(const std::vector<GameEntity>& cards, int rank, CardSuit suit);
/// Returns the rank and suit as a string for the log, such as "7 Diamonds".
QString Describe(GameEntity card);
int CountRank(const std::vector<GameEntity>& cards, int rank);
int CountSuit(const std::vector<GameEntity>& cards, CardSuit suit);
std::vector<GameEntity> Without(std::vector<GameEntity> cards, const std::vector<GameEntity>& others);

/// Returns the rank and suit of the card with this id.
Card FaceOf(int id);
/// Returns the card with this id in the current match, or null.
GameEntity WithId(int id);

/// Returns the cards on the table, without the card dropped in this move.
std::vector<GameEntity> OnTable();
std::vector<GameEntity> InHandOf(int playerId);
std::vector<GameEntity> WonBy(int playerId);

/// Returns the card dropped in this move, or null if there is none. Works both in matches on the room server and in matches against the
/// computer.
GameEntity Dropped();
/// Returns the selected table cards, without the dropped card.
std::vector<GameEntity> Chosen();

/// Returns whether all cards have been played: the deck and both hands are empty, and the last move is over.
bool AreAllPlayed();

} // namespace Cards
