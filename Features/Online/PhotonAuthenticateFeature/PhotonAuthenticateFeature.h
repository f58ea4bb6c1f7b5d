#pragma once

#include "Features/Contexts.h"

/// Admits the player to the chosen table and connects for the search.
struct PhotonAuthenticateFeature : Feature {
    PhotonAuthenticateFeature();
};
