#pragma once

#include "Features/Contexts.h"

/// Knows who has dropped out and whether leaving is harmless, and breaks off a search that can't go on.
struct DisconnectFeature : Feature {
    DisconnectFeature();
};
