#pragma once

#include "Features/Backend/PlayfabTimeFeature/VlDateTime.h"
#include "Features/Contexts.h"
#include "Features/Economy/Catalogues/CatalogueItem.h"

enum class BundleUnlockType { Video, Coin, Gem, RealMoney };

/// A bundle of items, coins and gems. Each bundle has its own entity.
struct BundlePackage {
    using Kind = Core<>;
    int Id = 0;
    Words Name;
    /// The items in the bundle, in addition to its coins and gems.
    std::vector<std::pair<ItemKind, int>> Items;
    int Coins = 50'000;
    int Gems = 20;
    int VideoProgressCap = 5;
    int CoinPrice = 200'000;
    int GemPrice = 1'000;
    int IRRPrice = 690'000;
    float USDPrice = 2.99f;
    /// The start and end of the sale, set from the back end's settings (`TitleData`).
    VlDateTime ActivationDate{};
    VlDateTime ExpirationDate{};
};

/// The bundle that is offered to the player. This component remains after they have bought the bundle.
struct CurrentActiveBundle {
    using Kind = Core<Unique>;
    int Id = 0;
};

/// The player's progress towards unlocking the current bundle, in watched videos. Set on the entity of `CurrentActiveBundle`.
struct BundleVideoProgress {
    using Kind = Core<AnyEvent>;
    int step = 0;
};

/// How the player paid for the bundle. Set on the entity of `CurrentActiveBundle`.
struct BundleUnlocked {
    using Kind = Core<AnyEvent>;
    BundleUnlockType UnlockType = BundleUnlockType::Video;
};

/// The payment method that the player has chosen for the bundle. Removed when the bundle is unlocked, or when the player declines the
/// purchase.
struct RequestBundleUnlocked {
    using Kind = Core<Unique, AnyEvent>;
    BundleUnlockType UnlockType = BundleUnlockType::Coin;
};
