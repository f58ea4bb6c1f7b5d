#pragma once

#include "Features/Contexts.h"

/// Contains the features for PlayFab's login, economy and cloud scripts.
struct PlayfabFeature : Feature {
    PlayfabFeature();
};

struct PlayfabAuthenticateFeature : Feature {
    PlayfabAuthenticateFeature();
};
struct PlayfabEconomyFeature : Feature {
    PlayfabEconomyFeature();
};
struct CloudScriptFeature : Feature {
    CloudScriptFeature();
};
