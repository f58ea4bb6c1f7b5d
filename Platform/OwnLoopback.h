#pragma once

#include <QHostAddress>
#include <unistd.h>

/// Returns the loopback address that the local server and the game use by default. It depends on the user, so that people who share a
/// machine don't play on each other's servers.
inline QHostAddress OwnLoopback()
{
    // The loopback network is 127.0.0.0/8. Its first and last addresses can't be used.
    constexpr quint32 usable = 0xfffffe;
    return QHostAddress(0x7f000001 + getuid() % usable);
}
