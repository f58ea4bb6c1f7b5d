#pragma once

#include "Features/Backend/BackendFeature/Memory.h"

namespace OldMemory {

/// What older versions of the game have remembered, as the memory stores it now.
Json Translated(Memory::Kind kind);

} // namespace OldMemory
