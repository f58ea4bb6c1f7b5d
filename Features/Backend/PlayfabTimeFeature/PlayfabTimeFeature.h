#pragma once

#include "Features/Contexts.h"

/// Fetches the server's time after the login and lets it run on.
struct PlayfabTimeFeature : Feature {
    PlayfabTimeFeature();
};
