#pragma once

#include <array>
#include <optional>
#include <QStringList>

/// Returns the number, or nothing if the text isn't a number or doesn't fit into an `int`.
inline std::optional<int> WholeNumber(QStringView text)
{
    bool isNumber = false;
    const auto number = text.toInt(&isNumber);
    return isNumber ? std::optional(number) : std::nullopt;
}

/// Returns the first `Count` numbers of a string such as "3-14-15", or nothing if one of them is missing or can't be read.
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
