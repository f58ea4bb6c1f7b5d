#pragma once

#include "Features/Contexts.h"

/// PlayFab's login, economy and scripts.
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
