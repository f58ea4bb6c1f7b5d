#pragma once

#include "Features/Contexts.h"

/// Knows who has dropped out of a match, and whether leaving is harmless.
struct DisconnectFeature : Feature {
    DisconnectFeature();
};
