#pragma once

#include "Features/Contexts.h"

/// Gives the computer a face: that of a robot offline, and that of a person where one was awaited.
struct OpponentMetaDataFeature : Feature {
    OpponentMetaDataFeature();
};
