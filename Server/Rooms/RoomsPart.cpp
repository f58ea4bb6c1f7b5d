#include "Server/Rooms/RoomsPart.h"

namespace Local {

static const LocalServer::Registration<RoomsPart> registration;

RoomsPart::RoomsPart(LocalServer& server) : Door(server, Chat)
{
    Chat.ReservedIds = {ChatBot::Id, Doorman::Id};
    Chat.OnRoomMessage = [this](const VlmNetworkMessage& said) {
        Bot.OnSaid(said);
        Door.OnSaid(said);
    };
    server.Listen(Links, TransportType::Tcp, Ports::Rooms);
    server.Listen(Links, TransportType::Udp, Ports::UdpRooms);
}

} // namespace Local
