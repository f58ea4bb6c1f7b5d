#pragma once

#include "Features/Contexts.h"

/// Sends what features tell the opponent, and handles the messages that belong to no other feature.
struct PhotonSendAndReceiveFeature : Feature {
    PhotonSendAndReceiveFeature();
};
