#pragma once

#include "Features/Contexts.h"

#include <QString>

/// Requests the gift for this code.
struct OnSettingGiftCodeClaimClicked {
    using Kind = Core<DestroyedAfterFrame>;
    QString code;
};
