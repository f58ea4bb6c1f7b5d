#pragma once

#include "Features/Economy/Catalogues/Components.h"

/// Common functions for avatars, titles, borders, card backs and stickers.
namespace Catalogue {

struct Price {
    int Coins = 0;
    int Gems = 0;
};

/// The ids of the two coin-toss stickers. The player can only select `Heads`. When they send it, the application sends either `Heads` or
/// `Tails` at random.
inline constexpr int Heads = 261;
inline constexpr int Tails = 262;

const std::vector<CatalogueItem>& Items(ItemKind kind);
/// Returns the item with this id, or null if there is none.
const CatalogueItem* Find(ItemKind kind, int id);
CoreEntity EntityOf(ItemKind kind, int id);
/// Returns the entity's item, or null if the entity isn't an item of this kind.
const CatalogueItem* ItemOf(CoreEntity entity, ItemKind kind);
Words NameOf(ItemKind kind);

bool IsOwned(ItemKind kind, int id);
/// Returns the id of the equipped item. It is -1 for stickers, which can't be equipped.
int WornId(ItemKind kind);
/// Returns the price of an item that is sold for coins or gems, including any discount for Plus members.
Price PriceOf(ItemKind kind, const CatalogueItem& item);
bool IsOutOfSeason(const CatalogueItem& item);
int PlayersLevel();
/// Returns the level that the player needs to buy the item from the collection. For borders, this is `LevelRequirement`. For other items,
/// that value is multiplied by `LevelRequirementDecreasionRatio` from `configuration.ini`.
int LevelRequirementOf(ItemKind kind, const CatalogueItem& item);
/// Returns whether only Plus members can equip the item. `IsOwned` returns true for such items even if the player isn't a member.
bool IsLentToMembers(ItemKind kind, const CatalogueItem& item);

/// Gives the player the item. The caller handles the payment, if there is one.
void Grant(ItemKind kind, int id);

/// Handles a tap on an item in the collection. For example, it equips the item, offers it for sale, or explains how to get it.
void OnItemTapped(ItemKind kind, int id);
/// Returns an explanation of how to get the item, or empty `Words` if it is available now.
Words HowToGet(ItemKind kind, const CatalogueItem& item);

} // namespace Catalogue
