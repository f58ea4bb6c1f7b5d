#pragma once

#include "Tests/Harness/Peer.h"
#include "Tests/Harness/TestServer.h"

/// A test fixture with a room server. `Peer rival("B2", Port());` adds another player.
class RoomWorld : public OnlineWorld {
public:
    void DealTheReferenceMatch()
    {
        Rooms.FixedDeck = ReferenceDeck();
        Rooms.FixedOpener = 1;
    }

protected:
    quint16 Port(TransportType transport = TransportType::Tcp) const
    {
        return server.Port(transport == TransportType::Udp ? Local::Ports::UdpRooms : Local::Ports::Rooms);
    }

    Local::RoomServer& Rooms = server.Rooms();
};
