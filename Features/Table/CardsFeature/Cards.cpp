/*
 * Reads the components of cards and searches the game for cards by place, owner or id. Nothing is
 * cached, so a result reflects the moment of the call and must be fetched again after cards move.
 * The small getters double as projections for the list functions. Getters based on `Get` expect
 * the component to be there, while those based on `Find` accept a card without it.
 */
#include "Features/Table/CardsFeature/Cards.h"

#include "Features/Online/MirrorOnlineFeature/Components.h"
#include "Features/Table/CollectFeature/Components.h"
#include "Features/Table/DroppingFeature/Components.h"
#include "Features/Table/TurnFeature/Components.h"

#include <algorithm>
#include <array>
#include <numeric>

// The order belongs to the numbering of card ids: `FaceOf` gives thirteen consecutive ids to each
// suit in turn.
static constexpr std::array suitsById{CardSuit::Clubs, CardSuit::Diamonds, CardSuit::Hearts, CardSuit::Spades};

// Works for any component with a `PlayerId`, which hand cards and won cards both have.
template <class Place>
static std::vector<GameEntity> CardsOf(int playerId)
{
    auto cards = game.All<Place>();
    std::erase_if(cards, [&](GameEntity card) { return card.Get<Place>().PlayerId != playerId; });
    return cards;
}

namespace Cards {

int IdOf(GameEntity card)
{
    return card.Get<CardId>().Id;
}

int RankOf(GameEntity card)
{
    return card.Get<Card>().Rank;
}

CardSuit SuitOf(GameEntity card)
{
    return card.Get<Card>().Suit;
}

int BuildOf(GameEntity card)
{
    const auto* build = card.Find<CassinoBuild>();
    return build ? build->value : 0;
}

bool BelongsToBuild(GameEntity card)
{
    return card.Has<CassinoBuild>();
}

bool IsFaceCard(GameEntity card)
{
    return IsFaceRank(RankOf(card));
}

std::vector<int> RanksOf(const std::vector<GameEntity>& cards)
{
    std::vector<int> ranks;
    std::ranges::transform(cards, std::back_inserter(ranks), RankOf);
    return ranks;
}

std::vector<int> IdsOf(const std::vector<GameEntity>& cards)
{
    std::vector<int> ids;
    std::ranges::transform(cards, std::back_inserter(ids), IdOf);
    return ids;
}

int SumOf(const std::vector<GameEntity>& cards)
{
    // Face cards count with their rank, so a Queen and an Ace give 13. An empty list gives 0.
    return std::transform_reduce(cards.begin(), cards.end(), 0, std::plus(), RankOf);
}

bool Is(GameEntity card, int rank, CardSuit suit)
{
    const auto* face = card.Find<Card>();
    return face && face->Rank == rank && face->Suit == suit;
}

bool Contain(const std::vector<GameEntity>& cards, int rank, CardSuit suit)
{
    return std::ranges::any_of(cards, [&](GameEntity card) { return Is(card, rank, suit); });
}

QString Describe(GameEntity card)
{
    // These names are indexed by the numeric value of `CardSuit`, which is a different order from
    // that of `suitsById`.
    constexpr std::array suits{"Spades", "Clubs", "Hearts", "Diamonds"};
    const auto& [rank, suit] = card.Get<Card>();
    return QString("%1 %2").arg(rank).arg(suits[static_cast<std::size_t>(suit)]);
}

int CountRank(const std::vector<GameEntity>& cards, int rank)
{
    return static_cast<int>(std::ranges::count(cards, rank, RankOf));
}

int CountSuit(const std::vector<GameEntity>& cards, CardSuit suit)
{
    return static_cast<int>(std::ranges::count(cards, suit, SuitOf));
}

std::vector<GameEntity> Without(std::vector<GameEntity> cards, const std::vector<GameEntity>& others)
{
    std::erase_if(cards, [&](GameEntity card) { return std::ranges::count(others, card) > 0; });
    return cards;
}

// Expects an id from 1 to 52. Id 14 has index 13, so the rank is 13 % 13 + 1 = 1 and the suit
// index is 13 / 13 = 1: the Ace of Diamonds. Id 52 is the King of Spades.
Card FaceOf(int id)
{
    constexpr int ranks = King;
    const auto index = id - 1;
    return {index % ranks + 1, suitsById[static_cast<std::size_t>(index / ranks)]};
}

GameEntity WithId(int id)
{
    for (const auto card : game.All<CardId>())
        if (IdOf(card) == id)
            return card;
    return {};
}

std::vector<GameEntity> OnTable()
{
    auto cards = game.All<AtTableCard>();
    std::erase(cards, Dropped());
    return cards;
}

std::vector<GameEntity> InHandOf(int playerId)
{
    return CardsOf<InHandCard>(playerId);
}

std::vector<GameEntity> WonBy(int playerId)
{
    return CardsOf<WonByPlayerCard>(playerId);
}

GameEntity Dropped()
{
    // The local mark takes precedence, and the mirrored one is used only when no card has it.
    const auto dropped = game.Holder<DroppedCard>();
    return dropped ? dropped : game.Holder<MirrorDroppedCard>();
}

std::vector<GameEntity> Chosen()
{
    auto cards = game.All<ChosenForCollect, AtTableCard>();
    std::erase(cards, Dropped());
    return cards;
}

bool AreAllPlayed()
{
    // The dropped card needs its own check, because the last card has already left the hand while
    // its move is still being resolved.
    return game.Count<InDeckCard>() == 0 && game.Count<InHandCard>() == 0 && !Dropped();
}

} // namespace Cards
