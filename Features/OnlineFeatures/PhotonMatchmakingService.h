#pragma once

#include "Features/OnlineFeatures/VelloranMirror.h"
#include "Features/SharedServices/DebugService.h"

namespace PhotonMatchmakingService {

/// Leaves the room; the connection stays.
inline void Disconnect(const QString& fromWhere)
{
    DebugService::LogError("DC from: " + fromWhere);
    VelloranMirror::Disconnect(fromWhere);
}

} // namespace PhotonMatchmakingService
