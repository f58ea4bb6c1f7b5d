#pragma once

#include "Features/Contexts.h"

/// The balance of coins, and what matches cost and pay.
struct CreditFeature : Feature {
    CreditFeature();
};
