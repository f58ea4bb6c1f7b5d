#pragma once

#include "Features/Contexts.h"

#include <QString>

/// The player claims the gift of this code.
struct OnSettingGiftCodeClaimClicked {
    using Kind = Core<DestroyedAfterFrame>;
    QString code;
};
