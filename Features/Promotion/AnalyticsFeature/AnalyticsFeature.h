#pragma once

#include "Features/Contexts.h"

/// The events that tell of matches, prizes and lost connections.
struct AnalyticsFeature : Feature {
    AnalyticsFeature();
};

/// Sends the events that were asked for through components.
struct NewAnalyticsFeature : Feature {
    NewAnalyticsFeature();
};
