#pragma once

#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"
#include "Features/Progress/ExperienceFeature/Components.h"
#include "Features/Progress/WeeklyMMR_V2Feature/Components.h"
#include "Platform/Json.h"
#include "Platform/PlayFabRecords.h"

/// Between the records of the wire, the plain maps that the features use and the values that the memory keeps.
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

/// Ratings. The back ends add up what they are sent.
inline const QStringList Sums{"MMRS5", "MMRS5_V3", "WeeklyMMR_V3"};

// For the memory, level and bar are one number, and the week's rating comes after the week's own.

constexpr qint64 PointsOfAWeek = 1'000'000;

inline qint64 StartOfWeek()
{
    const auto* week = core.Find<RatingWeek>();
    return PointsOfAWeek * (week ? week->value : PlayfabTimeService::ThisWeek());
}

inline Json ValuesOf(QHash<QString, int> map)
{
    auto values = Json::Object();
    if (map.contains("WeeklyMMR_V3"))
        values.Set("WeeklyMMR_V3", StartOfWeek() + std::max(0, map.take("WeeklyMMR_V3")));
    if (map.contains("CurrentLevel") || map.contains("XP"))
        values.Set("Experience", map.take("CurrentLevel") * ExperienceService::LevelCap + map.take("XP"));
    for (const auto& [name, value] : map.asKeyValueRange())
        values.Set(name, value);
    return values;
}

/// All that a back end has told. A sum that it doesn't have is 0.
inline Json AllOf(const Json& told)
{
    QHash<QString, int> map;
    for (const auto& [name, value] : told.Members())
        map[name] = value.Int();
    for (const auto& name : Sums)
        if (!map.isEmpty() && !map.contains(name))
            map.insert(name, name == "MMRS5" ? map.value("MMRS5_V3") : 0);
    return ValuesOf(map);
}

inline QHash<QString, int> NumbersIn(const Json& values)
{
    QHash<QString, int> map;
    for (const auto& [name, value] : values.Members())
        map[name] = value.Int();
    if (const auto points = values["WeeklyMMR_V3"].Long() - StartOfWeek(); values.Has("WeeklyMMR_V3"))
        map["WeeklyMMR_V3"] = points >= 0 && points < PointsOfAWeek ? points : 0;
    if (const auto points = map.take("Experience"); values.Has("Experience"))
        map.insert({{"CurrentLevel", points / ExperienceService::LevelCap}, {"XP", points % ExperienceService::LevelCap}});
    return map;
}

} // namespace Translation
