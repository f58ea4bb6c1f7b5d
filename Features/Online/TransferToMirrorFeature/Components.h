#pragma once

#include "Features/Contexts.h"
#include "Platform/Realtime/VlmNetworkMessage.h"

/// The address, protocol and ports of the room server. The back end can replace them, to move players to another server. Changes take
/// effect at the next connection.
struct TransferToMirror {
    using Kind = Core<Unique>;
    QString address;
    TransportType activeTransport = TransportType::Tcp;
    int tcpPort = 7777;
    int udpPort = 7778;
    int ignorancePort = 7797;
};
