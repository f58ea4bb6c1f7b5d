#pragma once

#include "Features/Contexts.h"

#include <QDateTime>

/// The server's time, in UTC. It is replaced every second.
struct PlayfabTime {
    using Kind = Core<Unique>;
    QDateTime PfabTime;
};

/// The seconds that have passed towards the next tick.
struct PlayfabDeltaTime {
    using Kind = Core<Unique>;
    float value = 0;
};

/// Asks the server for its time.
struct GetPlayfabTime {
    using Kind = Core<>;
};

/// Requests for the time since the last one that was answered.
struct PlayfabTimeRequestTries {
    using Kind = Core<Unique>;
    int value = 0;
};
