/*
 * Declares the feature that chooses the room server's address and protocol.
 */
#pragma once

#include "Features/Contexts.h"

struct TransferToMirrorFeature : Feature {
    TransferToMirrorFeature();
};
