#pragma once

#include "Features/Contexts.h"

#include <QString>

enum class ProductTypes { Plus, Credit, PlusGift, Gem, BattlePass };

/// The list that a product stands in. Each has a catalogue of its own in the title data.
enum class ShopShelf { Credit, Plus, Gifts, GemGifts, Gem, BattlePass };

/// A tile of the shop, on an entity of its own.
struct ZarinpalShopProduct {
    using Kind = Core<AnyEvent>;
    int Id = 0;
    ShopShelf Shelf = ShopShelf::Credit;
    /// The number of its picture. The pictures of a shelf show ever larger piles.
    int Size = 0;
    /// For coins it is the price in gems.
    int PriceTooman = 0;
    float PriceUSD = 0;
    /// If this isn't 0, the product is sold for coins only.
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

/// The prices of all tiles ever granted, added up.
struct TotalShopPurchasesInIRT {
    using Kind = Core<Unique>;
    int value = 0;
};

/// A product was granted. The shop celebrates it.
struct PurchaseSuccessful {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
    int Id = 0;
};

/// The player is asked whether to pay so many gems, or coins, for a product.
struct BuyCoinsAreYouSure {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    int ProductId = 0;
    int Gems = 0;
    int Coins = 0;
};
