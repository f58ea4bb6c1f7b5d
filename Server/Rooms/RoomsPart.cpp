#include "Server/Rooms/RoomsPart.h"

namespace Local {

static const LocalServer::Place<RoomsPart> place;

RoomsPart::RoomsPart(LocalServer& server)
{
    server.Listen(Links, TransportType::Tcp, Ports::Rooms);
    server.Listen(Links, TransportType::Udp, Ports::UdpRooms);
}

} // namespace Local
