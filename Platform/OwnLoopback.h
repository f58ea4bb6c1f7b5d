#pragma once

#include <QHostAddress>
#include <unistd.h>

/// Where the local server listens and the game looks for it. Each user of the machine has an address of his own, so that nobody plays
/// on the server of another.
inline QHostAddress OwnLoopback()
{
    // Neither the first nor the last address of the network can be used.
    constexpr quint32 usable = 0xfffffe;
    return QHostAddress(0x7f000001 + getuid() % usable);
}
