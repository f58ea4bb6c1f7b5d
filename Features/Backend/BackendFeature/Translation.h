#pragma once

#include "Platform/PlayFabRecords.h"

/// Between the records of the wire and the plain maps that the features use.
namespace Translation {

inline QHash<QString, QString> MapOf(const QHash<QString, PlayFab::UserDataRecord>& records)
{
    QHash<QString, QString> map;
    for (const auto& [key, record] : records.asKeyValueRange())
        map[key] = record.Value;
    return map;
}

template <class Statistic>
QHash<QString, int> MapOf(const QList<Statistic>& statistics)
{
    QHash<QString, int> map;
    for (const auto& statistic : statistics)
        map[statistic.StatisticName] = statistic.Value;
    return map;
}

inline QList<PlayFab::StatisticUpdate> UpdatesOf(const QHash<QString, int>& map)
{
    QList<PlayFab::StatisticUpdate> updates;
    for (const auto& [name, value] : map.asKeyValueRange())
        updates.append({name, value});
    return updates;
}

} // namespace Translation
