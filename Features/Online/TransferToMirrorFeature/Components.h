#pragma once

#include "Features/Contexts.h"
#include "Platform/Realtime/VlmNetworkMessage.h"

/// Where the room server is. A change counts from the next connection.
struct TransferToMirror {
    using Kind = Core<Unique>;
    QString address;
    TransportType activeTransport = TransportType::Tcp;
    int tcpPort = 7777;
    int udpPort = 7778;
    int ignorancePort = 7797;
};
