#include "Server/LocalServer.h"

namespace Local {

/// A stand-in for the service that finds the country of an IP address. The answer is always Iran.
struct GeolocationPart : Part {
    explicit GeolocationPart(LocalServer& server)
    {
        server.Web.Route("GET", "/json", [](const Request&) {
            return Response{.Body = Json{{"query", "192.0.2.1"}, {"country", "Iran"}, {"countryCode", "IR"}}.Write()};
        });
    }
};

static const LocalServer::Registration<GeolocationPart> registration;

} // namespace Local
