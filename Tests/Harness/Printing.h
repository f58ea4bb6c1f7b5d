#pragma once

#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Common/GameModes/Components.h"

#include <gtest/gtest.h>
#include <ostream>
#include <QRegularExpression>
#include <QString>

/// Makes failed tests print strings as readable text, in any language.
inline void PrintTo(const QString& text, std::ostream* out)
{
    *out << '"' << text.toStdString() << '"';
}

inline void PrintTo(TypeOfGame type, std::ostream* out)
{
    constexpr const char* names[] = {"Charbarg", "Ridad", "Cassino"};
    *out << names[static_cast<int>(type)];
}

inline void PrintTo(MyCurrentBackend backend, std::ostream* out)
{
    constexpr const char* names[] = {"Playfab", "Nakama", "NotConnection"};
    *out << names[static_cast<int>(backend)];
}

/// Generates the names of parameterised tests from the printed parameters: "Ridad: 7S on 3C 4C" becomes `Ridad_7S_on_3C_4C`.
inline constexpr auto NamedByParameter = [](const auto& info) {
    const auto words = QString::fromStdString(testing::PrintToString(info.param)).split(QRegularExpression("\\W+"), Qt::SkipEmptyParts);
    return words.join('_').toStdString();
};
