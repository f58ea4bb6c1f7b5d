#pragma once

#include "Platform/Realtime/RealtimeServer.h"
#include "Server/LocalServer.h"

namespace Local {

/// A stand-in for the alternative back end. Each client contacts it shortly after starting, and uses the response if the login to PlayFab
/// fails. The response contains the title data and the catalogue from `title.ini`. For a client without an id, it also contains a number
/// from which the client can generate one. This class stores no player data. To simulate faults, pass "alternative" to
/// `LocalServer::Fail`.
class AlternativePart : public Part {
public:
    explicit AlternativePart(LocalServer& server);
    void Step(double seconds) override { _realtime.Step(seconds); }

    /// Lets tests change each reply before it is sent.
    std::function<void(VlmNetworkMessage&)> ChangeReply = [](VlmNetworkMessage&) { };

private:
    void Answer(int connection, const VlmNetworkMessage& hello);
    qint64 NextNumber();

    LocalServer& _server;
    RealtimeServer _realtime;
};

} // namespace Local
