/*
 * Connects the promotion routes to the web server. Ad requests go to the exchange with the
 * server's current time, analytics events go to a callback, and a push subscription collects the
 * waiting messages. The handlers capture this part and the server by reference, so both must exist
 * for as long as the routes can be called.
 */
#include "Server/Promotion/PromotionPart.h"

#include "Platform/Chance.h"

#include <QCoreApplication>
#include <QDir>

namespace Local {

static const LocalServer::Registration<PromotionPart> registration;

/// Returns an image from the folder "banners" next to the executable.
static Response BannerPicture(const QString& name, const Response& notFound)
{
    const QDir folder(QCoreApplication::applicationDirPath() + "/banners");
    QFile file(folder.filePath(name));
    // The name must equal an entry in the folder's listing, so a name that contains a path, such
    // as "../a.svg", matches nothing.
    if (!folder.entryList(QDir::Files).contains(name) || !file.open(QFile::ReadOnly))
        return notFound;
    return {200, file.readAll(), "image/svg+xml"};
}

PromotionPart::PromotionPart(LocalServer& server)
{
    auto& web = server.Web;
    const auto askExchange = [this, &server](const Request& request) {
        return Response{200, Ads.Answer(request.Path, Json::Read(request.Body), server.Now()).Write()};
    };
    web.Route("POST", "/ads/*/*", askExchange);
    web.Route("POST", "/ads/*/load/*", askExchange);
    web.Route("POST", "/analytics/log", [this](const Request& request) { return PassEvents(request); });
    web.Route("POST", "/push/subscribe", [this](const Request&) { return DeliverPushMessages(); });
    web.Route("GET", "/banners/*", [&web](const Request& request) { return BannerPicture(request.Arguments.first(), web.NotFound); });
}

Response PromotionPart::PassEvents(const Request& request)
{
    // Without a listener, the body isn't parsed, but the client gets the same answer.
    if (OnAnalyticsEvent)
        for (const auto& event : Json::Read(request.Body)["events"].Items())
            OnAnalyticsEvent(event);
    return {200, "{}"};
}

Response PromotionPart::DeliverPushMessages()
{
    // Empties the queue while reading it, so that each message goes to one subscriber only.
    const auto messages = std::exchange(WaitingPushMessages, {});
    const Json answer{{"token", Chance::NewUuid().toString(QUuid::Id128)}, {"messages", Json::Array(messages)}};
    return {200, answer.Write()};
}

} // namespace Local
