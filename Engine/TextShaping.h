#pragma once

#include <QString>

namespace TextShaping {

/// Joins the Arabic-script letters of each line and puts the line into left-to-right display order, for
/// widgets that do neither: presentation forms, Arabic-Indic digits, no diacritics, mirrored brackets,
/// Latin runs in reading order. The order holds by UTF-16 units, surrogates included.
/// U+0649 is drawn as the Farsi yeh; U+06CC itself stays as it is.
QString ToDisplayOrder(const QString& text);

/// Makes Qt draw the letters of a line from right to left in the order in which they are stored. Latin words and numbers, which are
/// stored backwards in such a line, are put into reading order, so that they wrap in that order.
QString WithDirectionControls(const QString& lineFromRight);

/// Moves each sign from the right of its number to the left, as in Iran: "−۲". `text` comes from `WithDirectionControls`.
QString WithPersianPlusAndMinus(QString text);

/// ۴, ۵ and ۶ as they are written in Iran. They have another direction, so a line is put in order before.
QString WithPersianDigits(QString text);

/// A code that was typed: keyboards have digits of several scripts.
QString WithLatinDigits(QString text);

/// Keeps in order what stands from left to right in a line that runs from the right: Latin phrases, with the numbers in them, and
/// numbers. Eastern digits, put in place of the others, would turn it round.
QString IsolateLeftToRight(const QString& line);

} // namespace TextShaping
