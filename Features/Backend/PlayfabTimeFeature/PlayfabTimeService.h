#pragma once

#include <QDateTime>

/// The clock of the game: the server's, or the device's until that is known.
namespace PlayfabTimeService {

inline QDateTime GetCurrentTime()
{
    return QDateTime::currentDateTime();
}

} // namespace PlayfabTimeService
