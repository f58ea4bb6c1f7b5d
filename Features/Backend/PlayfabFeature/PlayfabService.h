#pragma once

#include <QHash>
#include <QString>

/// What a new account starts with. Nothing gathers it yet.
namespace PlayfabService {

inline QHash<QString, int> GetDefaultStatisticsValue()
{
    return {};
}

inline QHash<QString, QString> GetDefaultUserData()
{
    return {};
}

} // namespace PlayfabService
