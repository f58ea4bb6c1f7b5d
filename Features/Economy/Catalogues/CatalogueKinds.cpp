/*
 * Holds one table row for each kind of item, with its catalogue, prices, preference keys,
 * analytics events and equipping functions. Code that handles items of any kind looks up the row
 * with `TraitsOf` and needs no branch for each kind. The two templates turn a component type into
 * plain functions that fit the table's pointers.
 */
#include "Features/Economy/Catalogues/CatalogueKinds.h"

#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Economy/Catalogues/Components.h"

template <class WornItem>
static int GetWornId()
{
    return ValueOf<WornItem>();
}

// Replaces the component instead of editing its value, so that reactions to the added component,
// such as saving the equipped id, take place.
template <class WornItem>
static void Wear(int id)
{
    core.Replace<WornItem>(id);
}

const Catalogue::KindTraits& Catalogue::TraitsOf(ItemKind kind)
{
    using namespace PrefsKeys;
    using Prices = MarketsService;
    // The rows must be in the order of `ItemKind`, because the enum value is the index: `Avatar`
    // is 0 and `Sticker` is 4. Fields left out keep their defaults, and callers rely on that: a
    // null `Wear` means that stickers can't be equipped, and the missing `PurchaseEvent` of titles
    // means that none is sent. `Items` holds the functions themselves, so building the table
    // doesn't call them.
    static const KindTraits traits[] = {
        {
            .Name = {"آواتار", "Avatar", "صورة"},
            .Items = Avatars,
            .CoinPrices = Prices::AvatarPrice,
            .OwnedKey = GetOwnedAvatarsKey,
            .AnalyticsName = "Avatar",
            .PurchaseEvent = {"BuyItem", "Avatar"},
            .GetWornId = GetWornId<MyAvatar>,
            .Wear = Wear<MyAvatar>,
            .WornKey = GetMyAvatarKey,
            .WearEvent = {"select_avatar", "avatar_id"},
            .IsLentToMembers = true,
        },
        {
            .Name = {"لقب", "Title", "لقب"},
            .Items = Titles,
            .CoinPrices = Prices::TitlePrice,
            .OwnedKey = GetOwnedTitlesKey,
            .AnalyticsName = "Title",
            .GetWornId = GetWornId<MyTitle>,
            .Wear = Wear<MyTitle>,
            .WornKey = GetMyTitleKey,
            .WearEvent = {"Select_Item", "Title"},
        },
        {
            .Name = {"قاب", "Border", "إطار"},
            .Items = Borders,
            .CoinPrices = Prices::BordersPrice,
            .OwnedKey = GetOwnedBorderssKey,
            .AnalyticsName = "Border",
            .PurchaseEvent = {"P_Border", "Border"},
            .GetWornId = GetWornId<MyBorders>,
            .Wear = Wear<MyBorders>,
            .WornKey = GetMyBordersKey,
            .WearEvent = {"Select_Item", "Border"},
            .IsLentToMembers = true,
        },
        {
            .Name = {"پشت کارت", "Card back", "ظهر البطاقة"},
            .Items = CardBacks,
            .CoinPrices = Prices::CardBackPrice,
            .OwnedKey = GetOwnedCardBacksKey,
            .AnalyticsName = "CardBack",
            .PurchaseEvent = {"P_CardBack", "CardBack"},
            .GetWornId = GetWornId<MyCardBack>,
            .Wear = Wear<MyCardBack>,
            .WornKey = GetMyCardBackKey,
            .WearEvent = {"Select_Item", "CardBack"},
            .IsLentToMembers = true,
        },
        {
            .Name = {"استیکر", "Sticker", "ملصق"},
            .Items = Stickers,
            .CoinPrices = Prices::StickerPrice,
            .OwnedKey = GetOwnedEmojisKey,
            .AnalyticsName = "Emoji",
            .PurchaseEvent = {"P_Sticker", "Sticker"},
        },
    };
    // There is no range check, so a new kind needs its own row here. The table is static, so the
    // returned reference stays valid.
    return traits[static_cast<int>(kind)];
}
