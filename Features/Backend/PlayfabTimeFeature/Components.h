#pragma once

#include "Features/Contexts.h"

#include <QDateTime>

/// The server's time, in UTC. It is replaced every second.
struct PlayfabTime {
    using Kind = Core<Unique>;
    QDateTime PfabTime;
};

/// The game's clock can be judged by: it runs on the server's time, or on the device's because the server's can't be had.
struct ClockIsSet {
    using Kind = Core<Unique>;
};

/// The seconds that have passed towards the next tick.
struct PlayfabDeltaTime {
    using Kind = Core<Unique>;
    float value = 0;
};

/// Requests for the time since the last one that was answered.
struct PlayfabTimeRequestTries {
    using Kind = Core<Unique>;
    int value = 0;
};
