#pragma once

#include <QString>

namespace TextShaping {

/// Joins the Arabic-script letters of each line and puts the line into left-to-right display order, for
/// widgets that do neither: presentation forms, Arabic-Indic digits, no diacritics, mirrored brackets,
/// Latin runs in reading order. The order holds by UTF-16 units, surrogates included.
/// U+0649 is drawn as the Farsi yeh; U+06CC itself stays as it is.
QString ToDisplayOrder(const QString& text);

/// A line whose letters stand in the order in which they are drawn from right to left, for an engine that orders, mirrors
/// and wraps by itself. Latin words and numbers stand in it as they are read, so that they wrap in that order.
QString ToRightToLeftOrder(const QString& line);

/// Moves each sign from the right of its number to the left, as in Iran: "−۲". `text` comes from `ToRightToLeftOrder`.
QString WithSignsOnTheLeft(QString text);

/// ۴, ۵ and ۶ as they are written in Iran. They have another direction, so a line is put in order before.
QString WithPersianDigits(QString text);

/// A code that was typed: keyboards have digits of several scripts.
QString WithLatinDigits(QString text);

/// Keeps in order what stands from left to right in a line that runs from the right: Latin phrases, with the numbers in them, and
/// numbers. Eastern digits, put in place of the others, would turn it round.
QString IsolateLeftToRight(const QString& line);

} // namespace TextShaping
