#pragma once

#include "Features/Contexts.h"

#include <QVariant>
#include <vector>

struct AnalyticsParameter {
    QString Name;
    /// A text, a whole number or a real one.
    QVariant Value;
};
