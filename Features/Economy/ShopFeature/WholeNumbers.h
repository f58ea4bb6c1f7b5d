#pragma once

#include <array>
#include <optional>
#include <QStringList>

/// The first numbers of a text that joins them by "-". Nothing if one is missing or can't be read.
template <std::size_t Count>
std::optional<std::array<int, Count>> WholeNumbers(const QString& text)
{
    const auto fields = text.split('-');
    std::array<int, Count> numbers{};
    for (qsizetype place = 0; auto& number : numbers) {
        bool isRead = false;
        number = fields.value(place++).toInt(&isRead);
        if (!isRead)
            return {};
    }
    return numbers;
}
