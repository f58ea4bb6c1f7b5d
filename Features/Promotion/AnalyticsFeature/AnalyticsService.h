#pragma once

#include "Features/Common/SharedServices/DebugService.h"

/// Tells the studio what players use. Nothing collects it yet, so the log has it.
namespace AnalyticsService {

inline void SendCustomEvent(const QString& value)
{
    DebugService::Log("event: " + value);
}

} // namespace AnalyticsService
