#pragma once

#include "Features/Table/CardsFeature/Components.h"

#include <QString>
#include <vector>

/// What rules and players ask about the cards. Lists are in the order in which the cards were created.
namespace Cards {

inline constexpr int Ace = 1;
inline constexpr int Jack = 11;
inline constexpr int Queen = 12;
inline constexpr int King = 13;

/// The cards in both hands right after a deal.
inline constexpr int CountInFullHands = 8;

/// Whether it is the rank of a Jack, Queen or King. They are taken by rank and don't add up with other cards.
constexpr bool IsFaceRank(int rank)
{
    return rank >= Jack;
}

int IdOf(GameEntity card);
int RankOf(GameEntity card);
CardSuit SuitOf(GameEntity card);
/// The value of the Cassino build that the card lies in or is kept for; 0 for none.
int BuildOf(GameEntity card);
bool BelongsToBuild(GameEntity card);
bool IsFaceCard(GameEntity card);
std::vector<int> RanksOf(const std::vector<GameEntity>& cards);
std::vector<int> IdsOf(const std::vector<GameEntity>& cards);
int SumOf(const std::vector<GameEntity>& cards);
bool Is(GameEntity card, int rank, CardSuit suit);
bool Contain(const std::vector<GameEntity>& cards, int rank, CardSuit suit);
/// For the log.
QString Describe(GameEntity card);
int CountRank(const std::vector<GameEntity>& cards, int rank);
int CountSuit(const std::vector<GameEntity>& cards, CardSuit suit);
std::vector<GameEntity> Without(std::vector<GameEntity> cards, const std::vector<GameEntity>& others);

/// The face that belongs to an id.
Card FaceOf(int id);
/// The card in play with this id, if there is one.
GameEntity WithId(int id);

/// The table without the card dropped in this move.
std::vector<GameEntity> OnTable();
std::vector<GameEntity> InHandOf(int playerId);
std::vector<GameEntity> WonBy(int playerId);

/// The card dropped in this move, as long as the move lasts, be it at the server's table or at one that this device decides.
GameEntity Dropped();
/// The table cards chosen to be taken with it.
std::vector<GameEntity> Chosen();

/// Returns whether no card is left to play: the deck and both hands are empty, and the last move has ended.
bool AreAllPlayed();

} // namespace Cards
