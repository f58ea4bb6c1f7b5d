#pragma once

#include <QString>

namespace TextShaping {

/// Joins the Arabic-script letters of each line and puts the line into left-to-right display order, for
/// widgets that do neither: presentation forms, Arabic-Indic digits, no diacritics, mirrored brackets,
/// Latin runs in reading order. The order holds by UTF-16 units, surrogates included.
/// U+0649 is drawn as the Farsi yeh; U+06CC itself stays as it is.
QString ToDisplayOrder(const QString& text);

/// Swaps ( ) [ ] < > with their counterparts.
QString MirrorBrackets(QString text);

} // namespace TextShaping
