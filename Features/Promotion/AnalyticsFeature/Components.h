#pragma once

#include "Features/Contexts.h"

#include <QVariant>
#include <vector>

struct AnalyticsParameter {
    QString Name;
    /// A string, an integer or a floating-point number.
    QVariant Value;
};
