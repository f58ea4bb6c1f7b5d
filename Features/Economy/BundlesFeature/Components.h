#pragma once

#include "Features/Backend/PlayfabTimeFeature/VlDateTime.h"
#include "Features/Contexts.h"
#include "Features/Economy/Catalogues/CatalogueItem.h"

enum class BundleUnlockType { Video, Coin, Gem, RealMoney };

/// A bundle that may come on sale, on an entity of its own.
struct BundlePackage {
    using Kind = Core<>;
    int Id = 0;
    Words Name;
    /// What is in it, beside the coins and gems.
    std::vector<std::pair<ItemKind, int>> Items;
    int Coins = 50'000;
    int Gems = 20;
    int VideoProgressCap = 5;
    int CoinPrice = 200'000;
    int GemPrice = 1'000;
    int IRRPrice = 690'000;
    float USDPrice = 2.99f;
    /// It is on sale after the first and up to the second. The title data sets them.
    VlDateTime ActivationDate{};
    VlDateTime ExpirationDate{};
};

/// The bundle on sale. The window "bundle" shows it.
struct CurrentActiveBundle {
    using Kind = Core<Unique>;
    int Id = 0;
};

/// Beside `CurrentActiveBundle`: the videos watched for it.
struct BundleVideoProgress {
    using Kind = Core<AnyEvent>;
    int step = 0;
};

/// Beside `CurrentActiveBundle`: it is the player's now.
struct BundleUnlocked {
    using Kind = Core<AnyEvent>;
    BundleUnlockType UnlockType = BundleUnlockType::Video;
};

/// The way to pay that the player has picked and not yet confirmed.
struct RequestBundleUnlocked {
    using Kind = Core<Unique, AnyEvent>;
    BundleUnlockType UnlockType = BundleUnlockType::Coin;
};
