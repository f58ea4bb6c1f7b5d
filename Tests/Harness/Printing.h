#pragma once

#include <ostream>
#include <QString>

/// Failed tests show a text as it reads, in any language.
inline void PrintTo(const QString& text, std::ostream* out)
{
    *out << '"' << text.toStdString() << '"';
}
