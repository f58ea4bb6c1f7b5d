#pragma once

#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Online/OnlineFeatures/VelloranMirror.h"

namespace PhotonMatchmakingService {

/// Leaves the room; the connection stays.
inline void Disconnect(const QString& fromWhere)
{
    DebugService::LogError("DC from: " + fromWhere);
    VelloranMirror::Disconnect(fromWhere);
}

} // namespace PhotonMatchmakingService
