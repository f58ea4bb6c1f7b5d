/*
 * Moves the listed cards to fixed places at the front of the deck by swapping, so that no card is
 * lost or doubled.
 */
#include "Features/Table/CardsFeature/TestyStart.h"

#include "Features/Table/CardsFeature/Cards.h"

#include <algorithm>

static void Place(std::vector<GameEntity>& deck, std::size_t from, const QList<int>& suits, const QList<int>& ranks)
{
    // The shorter list sets the count, at most four.
    for (int i = 0; i < std::min({suits.size(), ranks.size(), 4LL}); ++i) {
        const auto isWanted = [&](GameEntity card) { return Cards::Is(card, ranks[i], static_cast<CardSuit>(suits[i])); };
        const auto wanted = std::ranges::find_if(deck, isWanted);
        if (wanted != deck.end())
            std::swap(*wanted, deck[from + static_cast<std::size_t>(i)]);
    }
}

void TestyStart::Arrange(std::vector<GameEntity>& deck) const
{
    // The hands take deck places 0 to 3 and 4 to 7, the table 8 to 11.
    Place(deck, 0, MyCardSuit, MyCardRank);
    Place(deck, 4, RivalsCardSuit, RivalsCardRank);
    Place(deck, 8, TableCardSuit, TableCardRank);
}
