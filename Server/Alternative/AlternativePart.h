#pragma once

#include "Platform/Realtime/RealtimeServer.h"
#include "Server/LocalServer.h"

namespace Local {

/// The back end of last resort: it answers a hello with the title data, the catalogue and a number for a new id.
/// Nobody owns items here. Its requests are called "alternative".
class AlternativePart : public Part {
public:
    explicit AlternativePart(LocalServer& server);
    void Step(double seconds) override { _realtime.Step(seconds); }

    /// For tests: changes each reply before it goes out.
    std::function<void(VlmNetworkMessage&)> ChangeReply = [](VlmNetworkMessage&) { };

private:
    void Answer(int connection, const VlmNetworkMessage& hello);
    qint64 NextNumber();

    LocalServer& _server;
    RealtimeServer _realtime;
};

} // namespace Local
