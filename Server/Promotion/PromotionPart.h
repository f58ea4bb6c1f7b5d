#pragma once

#include "Server/LocalServer.h"
#include "Server/Promotion/AdExchange.h"

namespace Local {

/// Stands in for the ad networks, analytics and the push service, and has the pictures of the studio's banners. It
/// stores nothing.
class PromotionPart : public Part {
public:
    explicit PromotionPart(LocalServer& server);

    AdExchange Ads;
    /// The latest, each with "name" and "parameters".
    QList<Json> AnalyticsEvents;
    /// For whoever subscribes next, each with or without a "title".
    QList<Json> WaitingPushMessages;

private:
    Response TakeEvents(const Request& request);
    Response Subscribe();
};

} // namespace Local
