#pragma once

#include "Server/LocalServer.h"
#include "Server/Promotion/AdExchange.h"

namespace Local {

/// A stand-in for the ad networks, the analytics service and the push service. Also serves the banner images for the developer's own
/// games. Stores nothing on disk.
class PromotionPart : public Part {
public:
    explicit PromotionPart(LocalServer& server);

    AdExchange Ads;
    /// Lets tests receive each analytics event, which has a "name" and "parameters".
    std::function<void(const Json&)> OnAnalyticsEvent;
    /// Push messages for the next client that subscribes to the push service. A message may have a "title".
    QList<Json> WaitingPushMessages;

private:
    Response PassEvents(const Request& request);
    Response DeliverPushMessages();
};

} // namespace Local
