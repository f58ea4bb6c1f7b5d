#pragma once

#include "Features/Economy/Catalogues/Components.h"

/// What avatars, titles, borders, card backs and stickers have in common.
namespace Catalogue {

struct Price {
    int Coins = 0;
    int Gems = 0;
};

/// A sticker that tosses a coin: it is sent as one of these two faces. Only heads is offered.
inline constexpr int Heads = 261;
inline constexpr int Tails = 262;

const std::vector<CatalogueItem>& Items(ItemKind kind);
/// Null for an unknown id.
const CatalogueItem* Find(ItemKind kind, int id);
CoreEntity EntityOf(ItemKind kind, int id);
/// Null for an entity that is no item of this kind.
const CatalogueItem* ItemOf(CoreEntity entity, ItemKind kind);
Words NameOf(ItemKind kind);

bool IsOwned(ItemKind kind, int id);
/// Stickers aren't worn: -1.
int WornId(ItemKind kind);
/// What it costs this player now.
Price PriceOf(ItemKind kind, const CatalogueItem& item);
bool IsOutOfSeason(const CatalogueItem& item);
int PlayersLevel();
/// The level from which the player may have the item. Some builds ask for another level, except for borders.
int LevelRequirementOf(ItemKind kind, const CatalogueItem& item);
/// Plus members may wear it; nobody else, even if it is theirs.
bool IsLentToMembers(ItemKind kind, const CatalogueItem& item);

/// Gives it to the player without payment.
void Grant(ItemKind kind, int id);

/// A tap in the collection: wears the item, offers it, or says how it is got.
void OnItemTapped(ItemKind kind, int id);
/// For an item that isn't sold now: how it is got. Else empty.
Words HowToGet(ItemKind kind, const CatalogueItem& item);

} // namespace Catalogue
