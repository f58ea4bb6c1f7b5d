#pragma once

#include "Features/Contexts.h"

/// Short-lived offers of a prize for a watched video.
struct VideoOfferingFeature : Feature {
    VideoOfferingFeature();
};
