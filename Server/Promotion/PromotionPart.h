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
    /// For tests: hears each event, with "name" and "parameters".
    std::function<void(const Json&)> OnAnalyticsEvent;
    /// For whoever subscribes next, each with or without a "title".
    QList<Json> WaitingPushMessages;

private:
    Response PassEvents(const Request& request);
    Response DeliverPushMessages();
};

} // namespace Local
