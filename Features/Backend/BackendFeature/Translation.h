#pragma once

#include "Features/Backend/BackendFeature/SyncHooks.h"
#include "Platform/Json.h"
#include "Platform/PlayFabRecords.h"

/// Converts between the records of the back ends and the maps that the features use.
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

inline QHash<QString, QString> TextsOf(const QHash<QString, int>& numbers)
{
    QHash<QString, QString> texts;
    for (const auto& [name, number] : numbers.asKeyValueRange())
        texts[name] = QString::number(number);
    return texts;
}

/// The ratings that the back ends update by adding the received value to the stored one.
inline const QStringList SummedStatistics{"MMRS5", "MMRS5_V3", "WeeklyMMR_V3"};

/// Returns a back end's statistics in a form that can be merged. Missing ratings are added: "MMRS5" with the value of "MMRS5_V3", and the
/// others with 0. If there are no statistics, none are added.
inline Json MergeableStatistics(const Json& remote)
{
    QHash<QString, int> map;
    for (const auto& [name, value] : remote.Members())
        map[name] = value.Int();
    for (const auto& name : SummedStatistics)
        if (!map.isEmpty() && !map.contains(name))
            map.insert(name, name == "MMRS5" ? map.value("MMRS5_V3") : 0);
    return syncHooks.ToMergeable(map);
}

} // namespace Translation
