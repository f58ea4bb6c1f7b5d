#pragma once

#include <array>
#include <optional>
#include <QStringList>

/// Nothing if the text is no number, or one that an `int` can't hold.
inline std::optional<int> WholeNumber(QStringView text)
{
    bool isNumber = false;
    const auto number = text.toInt(&isNumber);
    return isNumber ? std::optional(number) : std::nullopt;
}

/// The first numbers of a text that joins them by "-". Nothing if one is missing or can't be read.
template <std::size_t Count>
std::optional<std::array<int, Count>> WholeNumbers(QStringView text)
{
    const auto fields = text.split('-');
    std::array<int, Count> numbers{};
    for (qsizetype place = 0; auto& number : numbers) {
        const auto read = WholeNumber(fields.value(place++));
        if (!read)
            return {};
        number = *read;
    }
    return numbers;
}
