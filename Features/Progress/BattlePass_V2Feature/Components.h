#pragma once

#include "Features/Contexts.h"

#include <QString>

/// The battle pass's products in the shop, as the title data has them.
struct BP2PlayfabShopData {
    using Kind = Core<Unique, AnyEvent>;
    QString value;
};

enum class PurchasePreminmBattlePassType { normal, plus };

/// The premium pass has been obtained.
struct PurchasePreminmBattlePass {
    using Kind = Core<Unique, AnyEvent>;
    PurchasePreminmBattlePassType Type = PurchasePreminmBattlePassType::normal;
    int BattlePassXp = 0;
    int Gem = 0;
};

/// What the battle pass adds to every gain of the season's rating.
struct BP2Boost {
    using Kind = Core<Unique>;
    int Percent = 0;
};
