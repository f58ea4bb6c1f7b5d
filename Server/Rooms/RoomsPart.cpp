/*
 * Connects the chat relay to its bot and moderator, and opens both ports.
 */
#include "Server/Rooms/RoomsPart.h"

namespace Local {

static const LocalServer::Registration<RoomsPart> registration;

RoomsPart::RoomsPart(LocalServer& server) : Moderator(server, Chat)
{
    // `ClaimId` closes a connection that claims one of these ids.
    Chat.ReservedIds = {ChatBot::Id, AutoModerator::Id};
    Chat.OnRoomMessage = [this](const VlmNetworkMessage& said) {
        Bot.OnRoomMessage(said);
        Moderator.OnRoomMessage(said);
    };
    server.Listen(Links, TransportType::Tcp, Ports::Rooms);
    server.Listen(Links, TransportType::Udp, Ports::UdpRooms);
}

} // namespace Local
