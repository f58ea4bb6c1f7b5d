#pragma once

#include "Features/Contexts.h"

#include <QString>

/// The battle pass's products in the shop, as the title data has them.
struct BP2PlayfabShopData {
    using Kind = Core<Unique, AnyEvent>;
    QString value;
};
