#pragma once

#include "Features/Contexts.h"
#include "Platform/Realtime/VlmNetworkMessage.h"

/// The address of the room server. Changes take effect at the next connection.
struct TransferToMirror {
    using Kind = Core<Unique>;
    QString address;
    TransportType activeTransport = TransportType::Tcp;
    int tcpPort = 7777;
    int udpPort = 7778;
    int ignorancePort = 7797;
};
