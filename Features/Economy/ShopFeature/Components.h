#pragma once

#include "Features/Contexts.h"

#include <QString>

enum class ProductTypes { Plus, Credit, PlusGift, Gem, BattlePass };

/// The groups of products in the shop. Each group has its own list in the back end's settings (`TitleData`).
enum class ShopShelf { Credit, Plus, Gifts, GemGifts, Gem, BattlePass };

/// A product in `ShopCatalogue`. Each product has its own entity.
struct ZarinpalShopProduct {
    using Kind = Core<AnyEvent>;
    int Id = 0;
    ShopShelf Shelf = ShopShelf::Credit;
    /// Selects one of the images for the product's shelf. Higher numbers show larger packs, for example with more coins.
    int Size = 0;
    /// The price in toman, or in gems if the product contains coins.
    int PriceTooman = 0;
    float PriceUSD = 0;
    /// If this isn't 0, the product is sold only for coins.
    int PriceInCoins = 0;
    int CreditToGive = 0;
    int GemToGive = 0;
    int PlusDurationInDays = 0;
    int NumberOfGiftsToGive = 0;
    bool DiscountSign = false;
    int DiscountPercent = 0;
    bool IsSuggested = false;

    ProductTypes Type() const
    {
        using enum ProductTypes;
        constexpr ProductTypes ofShelf[] = {Credit, Plus, PlusGift, PlusGift, Gem, BattlePass};
        return ofShelf[static_cast<int>(Shelf)];
    }
    bool IsSoldForGems() const { return Type() == ProductTypes::Credit; }
    int PriceInGems() const { return IsSoldForGems() ? PriceTooman : 0; }
};

/// The total `PriceTooman` of the `ZarinpalShopProduct`s that the player has received, except for battle passes. It isn't an exact amount
/// of money, because some of these prices are in gems.
struct TotalShopPurchasesInIRT {
    using Kind = Core<Unique>;
    int value = 0;
};

/// The player has received this product. The shop then plays an animation, and shows the received coins, gems or membership.
struct PurchaseSuccessful {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
    int Id = 0;
};

/// Opens the payment confirmation for a product that costs this number of gems or coins.
struct BuyCoinsAreYouSure {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    int ProductId = 0;
    int Gems = 0;
    int Coins = 0;
};
