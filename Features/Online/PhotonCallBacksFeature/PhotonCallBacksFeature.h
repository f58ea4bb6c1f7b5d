/*
 * Declares the feature that follows the player's presence in a room.
 */
#pragma once

#include "Features/Contexts.h"

struct PhotonCallBacksFeature : Feature {
    PhotonCallBacksFeature();
};
