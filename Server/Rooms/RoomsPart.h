#pragma once

#include "Server/Chat/AutoModerator.h"
#include "Server/Chat/ChatBot.h"
#include "Server/LocalServer.h"
#include "Server/Rooms/RoomServer.h"

namespace Local {

/// The room server with its two ports, one for TCP and one for UDP.
class RoomsPart : public Part, public RoomServer {
public:
    explicit RoomsPart(LocalServer& server);

    void Step(double seconds) override
    {
        Links.Step(seconds);
        Bot.Step(seconds);
        Moderator.Step(seconds);
    }

    ChatBot Bot{Chat};
    AutoModerator Moderator;
};

} // namespace Local
