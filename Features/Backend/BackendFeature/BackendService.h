#pragma once

#include "Features/Backend/BackendFeature/Components.h"

namespace BackendService {

/// The local player's id, empty before a login.
inline QString LocalId()
{
    const auto* id = core.Holder<Backend>().Find<BackendId>();
    return id ? id->id : QString();
}

} // namespace BackendService
