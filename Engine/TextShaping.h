#pragma once

#include <QString>

namespace TextShaping {

/// Prepares text for widgets that can neither join Arabic-script letters nor reorder them. In each line of the result, the letters are
/// joined and stored in the order in which they appear on the screen, from left to right. The result has presentation forms, Arabic-Indic
/// digits and mirrored brackets, but no diacritics. The two units of each surrogate pair are swapped, so that the text can be reversed
/// unit by unit. U+0649 is joined like a Farsi yeh, but U+06CC is left unjoined.
QString ToDisplayOrder(const QString& text);

/// Adds Unicode direction controls, so that Qt draws the letters of a line from right to left in the order in which they are stored. Latin
/// words and numbers are stored backwards in such a line. They are put into reading order, so that they also wrap in that order.
QString WithDirectionControls(const QString& lineFromRight);

/// Moves plus and minus signs from the right of a number to its left, as is usual in Iran: "−۲". `text` must come from
/// `WithDirectionControls`.
QString WithPersianPlusAndMinus(QString text);

/// Replaces Arabic-Indic digits with Persian ones, because ۴, ۵ and ۶ look different in Iran. Call this after the line has been reordered,
/// because Persian digits have another text direction.
QString WithPersianDigits(QString text);

/// Replaces the digits of every script with 0 to 9. Codes need this, because keyboards have digits of several scripts.
QString WithLatinDigits(QString text);

/// Marks the Latin phrases and numbers in a right-to-left line, so that they keep their left-to-right order. Without the marks, replacing
/// their digits with Eastern ones would reverse that order.
QString IsolateLeftToRight(const QString& line);

} // namespace TextShaping
