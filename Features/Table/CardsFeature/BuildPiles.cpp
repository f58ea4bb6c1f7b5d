/*
 * Recomputes the piles from the table cards and compares them with the stored ones, so the card
 * views are only touched after a change. Views first get their new place in a pile without moving.
 * The final `placesMoved` signal then makes started views recompute their spot, which also moves
 * back cards that left a pile.
 */
#include "Features/Table/CardsFeature/BuildPiles.h"

#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/CardsFeature/CardView.h"
#include "Features/Table/TableServices/InstantiateService.h"
#include "Features/Table/TableServices/SharedViewService.h"
#include "Features/Table/TurnFeature/Components.h"

#include <algorithm>

/// Returns the builds on the table, keyed by value. The dropped card isn't included until the move is over.
static std::map<int, BuildPiles::Pile> CurrentPiles()
{
    auto cards = game.All<AtTableCard, CassinoBuild>();
    std::erase(cards, Cards::Dropped());
    const auto placeOnTable = [](GameEntity card) { return card.Get<AtTableCard>().MidPos; };
    // The card with the lowest `MidPos` becomes the bottom card, and its place becomes the place
    // of the whole pile.
    std::ranges::sort(cards, {}, placeOnTable);
    std::map<int, BuildPiles::Pile> piles;
    for (const auto card : cards) {
        auto& pile = piles[Cards::BuildOf(card)];
        const auto startsPile = pile.Cards.empty();
        if (startsPile)
            pile.Place = SharedViewService::PlaceIn(SharedViewService::instance().TableCardsTransforms, placeOnTable(card));
        pile.Cards.push_back(InstantiateService::instance().ViewOf(card));
    }
    return piles;
}

static void Dissolve(const BuildPiles::Pile& pile)
{
    constexpr CardView::PlaceInPile noPile;
    for (auto* card : pile.Cards)
        card->SetPlaceInPile(noPile);
}

static void PileUp(const BuildPiles::Pile& pile)
{
    for (int cardsBeneath = 0; auto* card : pile.Cards)
        card->SetPlaceInPile({pile.Place, cardsBeneath++, static_cast<int>(pile.Cards.size())});
}

void BuildPiles::Update()
{
    auto piles = CurrentPiles();
    if (piles == _piles)
        return;
    // Old piles go first, because a card may be in both an old and a new pile, and dissolving last
    // would erase its new place.
    for (const auto& [value, oldPile] : _piles)
        Dissolve(oldPile);
    _piles = std::move(piles);
    for (const auto& [value, newPile] : _piles)
        PileUp(newPile);
    emit SharedViewService::instance().placesMoved();
}
