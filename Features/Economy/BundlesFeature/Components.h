#pragma once

#include "Features/Contexts.h"

enum class BundleUnlockType { Video, Coin, Gem, RealMoney };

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
