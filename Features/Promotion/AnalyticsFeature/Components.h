#pragma once

#include "Features/Contexts.h"

#include <QVariant>
#include <vector>

struct AnalyticsParameter {
    QString Name;
    /// A text, a whole number or a real one.
    QVariant Value;
};

/// The events that are sent under these very names.
enum class NewAnalyticEventType { Click, Select, Setting, Purchase, RevenueAd, RevenuePurchase, NewUser, BuyItem };

/// `AnalyticsService::SendCustomEvent` for those who can't call it.
struct SendCustomAnalyticEvent {
    using Kind = Core<>;
    QString Name;
};

struct SendNewAnalyticEvent {
    using Kind = Core<>;
    NewAnalyticEventType type{};
    AnalyticsParameter param;
};

struct SendNewAnalyticMultipleParamEvent {
    using Kind = Core<>;
    NewAnalyticEventType type{};
    std::vector<AnalyticsParameter> parameters;
};
