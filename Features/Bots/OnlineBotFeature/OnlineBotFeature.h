#pragma once

#include "Features/Contexts.h"

/// The computer takes the seat that nobody has come for.
struct OnlineBotFeature : Feature {
    OnlineBotFeature();
};
