/*
 * Answers each client's hello with a single message that holds the title data and the catalogue as
 * JSON text. The constructor opens the listener and routes hellos to Answer, while messages with
 * other key codes are ignored.
 */
#include "Server/Alternative/AlternativePart.h"

namespace Local {

static const LocalServer::Registration<AlternativePart> registration;

AlternativePart::AlternativePart(LocalServer& server) : _server(server)
{
    server.Listen(_realtime, TransportType::Tcp, Ports::Fallback);
    _realtime.OnMessage = [this](int connection, const VlmNetworkMessage& message) {
        try {
            if (message.keyCode == VlmKeyCodes::AlternativeBackendHello)
                Answer(connection, message);
        } catch (const std::runtime_error&) {
            // A runtime error while answering closes just this client's connection.
            _realtime.Close(connection);
        }
    };
}

void AlternativePart::Answer(int connection, const VlmNetworkMessage& hello)
{
    const auto failure = _server.CountRequestAndFindFailure("alternative");
    // A simulated delay still leads to a reply, sent later through `After`. With other failures,
    // the client gets none.
    if (failure && failure->What != Failure::Kind::Delay)
        return;
    auto data = _server.TitleSetup.Data();
    if (hello.content2 == "Null")
        data["UniqueId"] = QString::number(NextNumber());
    const Json catalog{{"CatalogVersion", ""}, {"Catalog", Json::Array(_server.TitleSetup.Catalog)}, {"DropTables", Json::Array()}};
    VlmNetworkMessage reply{Json(data).WriteText(), catalog.WriteText(), "Null", "", VlmKeyCodes::AlternativeBackendReply};
    ChangeReply(reply);
    _realtime.After(failure ? failure->Seconds : 0, [=, this] { _realtime.Send(connection, reply); });
}

qint64 AlternativePart::NextNumber()
{
    const auto number = _server.Data.Get("alternative", "ids")["Last"].Long() + 1;
    // The number is stored before it is handed out, so after 7 the next client gets 8.
    _server.Data.Put("alternative", "ids", {{"Last", number}});
    return number;
}

} // namespace Local
