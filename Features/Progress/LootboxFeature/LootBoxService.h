#pragma once

#include "Features/Economy/Catalogues/CatalogueItem.h"
#include "Features/Progress/LootboxFeature/Components.h"

namespace LootBoxService {

inline constexpr int NumberOfDefaultLootBoxes = 1;
inline constexpr int GemPrice = 3;
inline constexpr int CreditPrize = 500;

struct PrizeKind {
    LootTypes Type;
    ItemKind Catalogue;
    int CoinsIfOwned;
    Words Name;
};

/// Returns the kind of prize, or null for coins, which aren't in a catalogue.
const PrizeKind* PrizeKindOf(LootTypes type);

int OwnedBoxes();
void AddBoxes(int number);

/// Returns whether the item can be won as a random prize. Excludes battle pass items, bundle items, and items that `BazarMode` or the
/// player's settings hide. Loot boxes and reward envelopes (`BoostedDailyRewardFeature`) have additional restrictions.
bool MayBeWon(ItemKind kind, const CatalogueItem& item);
/// Chooses a random prize: coins or a catalogue item. Falls back to coins if the chosen catalogue has no suitable item.
LootType DrawPrize();

} // namespace LootBoxService
