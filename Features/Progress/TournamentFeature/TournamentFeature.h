#pragma once

#include "Features/Contexts.h"

/// A paid ladder of five online games. Its record lies on the back end.
struct TournamentFeature : Feature {
    TournamentFeature();
};
