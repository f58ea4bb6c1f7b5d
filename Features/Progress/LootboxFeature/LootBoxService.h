#pragma once

#include "Features/Economy/Catalogues/CatalogueItem.h"
#include "Features/Progress/LootboxFeature/Components.h"

namespace LootBoxService {

inline constexpr int NumberOfDefaultLootBoxes = 1;
inline constexpr int GemPrice = 3;
inline constexpr int CreditPrize = 500;

/// A kind of prize that comes from a catalogue.
struct PrizeKind {
    LootTypes Type;
    ItemKind Catalogue;
    int CoinsIfOwned;
    Words Name;
};

/// Null for coins.
const PrizeKind* PrizeKindOf(LootTypes type);

int OwnedBoxes();
void AddBoxes(int number);

/// Whether chance may give this item: the market mode lists it, the player would get to see it, and neither the
/// battle pass nor a bundle has it for itself.
bool MayBeWon(ItemKind kind, const CatalogueItem& item);
/// Draws a prize. If the catalogue that is drawn has nothing to give, it is coins.
LootType DrawPrize();

} // namespace LootBoxService
