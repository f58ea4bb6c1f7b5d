#pragma once

#include "Features/Contexts.h"

/// Groups, which players also know as teams. The device keeps nothing of them: every flow asks PlayFab again.
struct PlayfabGroupsFeature : Feature {
    PlayfabGroupsFeature();
};
