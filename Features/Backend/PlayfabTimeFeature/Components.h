#pragma once

#include "Features/Contexts.h"

#include <QDateTime>

/// The server's time in UTC, updated every second.
struct PlayfabTime {
    using Kind = Core<Unique>;
    QDateTime PfabTime;
};

/// Set while the game's clock can be used. The clock shows the server's time, or the device's time if the server's time isn't available.
struct ClockIsSet {
    using Kind = Core<Unique>;
};

/// The seconds that have passed but haven't been added to `PlayfabTime` yet.
struct PlayfabDeltaTime {
    using Kind = Core<Unique>;
    float value = 0;
};

/// Counts the requests for the server's time until one succeeds.
struct PlayfabTimeRequestTries {
    using Kind = Core<Unique>;
    int value = 0;
};
