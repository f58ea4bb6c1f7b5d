#pragma once

#include "Features/Contexts.h"

/// A video was asked for and none is there.
struct NoVideoAvailable {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};

/// A video was asked for while one is still loading.
struct ShowVideoAdAlreadyBeingDownloadedWarning {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
