#pragma once

#include "Features/Contexts.h"

/// Finds or creates a room, waits until it holds two players who know each other, and counts down to the match.
struct PhotonMatchMakingFeature : Feature {
    PhotonMatchMakingFeature();
};
