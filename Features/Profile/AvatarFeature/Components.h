#pragma once

#include "Features/Economy/Catalogues/Components.h"

/// The player is asked whether to buy this avatar.
struct OpenAvatarPurchaseWindow {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    int Index = 0;
};

struct PurchaseAvatarApproved {
    using Kind = Core<DestroyedAfterFrame>;
    int index = 0;
};
struct PurchaseAvatarDeclined {
    using Kind = Core<DestroyedAfterFrame>;
};

/// Gives the player this avatar without payment.
struct UnlockAvatar {
    using Kind = Core<AnyEvent>;
    int id = 0;
};

/// Beside `Avatar`.
struct AvatarTypeComponent {
    using Kind = Core<>;
    AvatarType Type = AvatarType::Misc;
};

/// An avatar of the catalogue.
struct Avatar {
    using Kind = Core<EntityEvent>;
    int Index = 0;
};

/// The avatar that the player wears.
struct MyAvatar {
    using Kind = Core<Unique, AnyEvent>;
    int Index = 1000;
};
