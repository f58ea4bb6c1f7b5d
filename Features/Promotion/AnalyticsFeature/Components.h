#pragma once

#include "Features/Contexts.h"

#include <QVariant>
#include <vector>

struct AnalyticsParameter {
    QString Name;
    /// A text, a whole number or a real one.
    QVariant Value;
};

/// `AnalyticsService::SendCustomEvent` for those who can't call it.
struct SendCustomAnalyticEvent {
    using Kind = Core<>;
    QString Name;
};
