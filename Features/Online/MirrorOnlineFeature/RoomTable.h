#pragma once

#include "Features/Online/OnlineFeatures/VelloranMirror.h"

#include <optional>
#include <vector>

/// The table as the server has pushed it last.
namespace RoomTable {

inline QString Text(const QString& key)
{
    return VelloranMirror::InRoom() ? VelloranMirror::CurrentRoom()->customProperties.value(key).toString() : QString();
}

/// So many numbers joined by "-", or none at all.
inline std::vector<int> Numbers(const QString& text, qsizetype count)
{
    const auto fields = QStringView(text).split('-');
    std::vector<int> numbers;
    bool isRead = fields.size() >= count;
    for (qsizetype i = 0; isRead && i < count; ++i)
        numbers.push_back(fields[i].toInt(&isRead));
    return isRead ? numbers : std::vector<int>();
}

inline std::optional<int> Number(const QString& key)
{
    const auto numbers = Numbers(Text(key), 1);
    return numbers.empty() ? std::nullopt : std::optional(numbers[0]);
}

inline bool WaitsForDrop()
{
    return Text("GameState") == "ShouldDrop";
}

inline bool WaitsForPick()
{
    return Text("GameState") == "ShouldPick";
}

} // namespace RoomTable
