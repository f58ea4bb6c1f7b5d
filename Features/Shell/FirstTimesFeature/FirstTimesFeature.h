#pragma once

#include "Features/Contexts.h"

/// Remembers how far a newcomer has come in the introduction.
struct FirstTimesFeature : Feature {
    FirstTimesFeature();
};
