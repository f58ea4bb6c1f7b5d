#pragma once

#include "Features/Backend/PlayfabTimeFeature/VlDateTime.h"
#include "Features/Common/LanguageFeature/Words.h"
#include "Features/Contexts.h"

enum class BundleUnlockType { Video, Coin, Gem, RealMoney };

enum class BundleItemType { Avatar, CardBack, Title, Frame, Gem, Coin, Plus };

struct BundleItem {
    BundleItemType Type = BundleItemType::Coin;
    /// The id of a thing, the amount of coins or gems, or the days of Plus.
    int Id = 0;
};

/// A bundle that may come on sale, on an entity of its own.
struct BundlePackage {
    using Kind = Core<>;
    int Id = 0;
    Words Name;
    std::vector<BundleItem> Items;
    int VideoProgressCap = 5;
    int CoinPrice = 200'000;
    int GemPrice = 60;
    int IRRPrice = 690'000;
    float USDPrice = 2.99f;
    /// It is on sale after the first and up to the second. The title data sets them.
    VlDateTime ActivationDate{};
    VlDateTime ExpirationDate{};
};

/// The bundle on sale. The window "bundle" shows it.
struct CurrentActiveBundle {
    using Kind = Core<Unique, AnyEvent>;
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
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    BundleUnlockType UnlockType = BundleUnlockType::Coin;
};

/// Marks the entity that has either `BundleVideoReadyToWatch` or the countdown to it.
struct BundleVideoCooldown {
    using Kind = Core<Unique, AnyEvent>;
};
struct BundleVideoReadyToWatch {
    using Kind = Core<AnyEvent, AnyRemovedEvent>;
};
