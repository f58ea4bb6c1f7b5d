#pragma once

#include "Features/Contexts.h"

/// The products of the shop, what was spent there, and the country that decides on the currency.
struct ShopFeature : Feature {
    ShopFeature();
};
