#pragma once

#include <QString>

namespace TextShaping {

/// Prepares text for widgets that can neither join Arabic-script letters nor reorder them. In each line of the result, the letters are
/// joined and stored in the order in which they appear on the screen, from left to right. The result has presentation forms, Arabic-Indic
/// digits and mirrored brackets, but no diacritics.
///
/// `TextWidget` needs the rightmost letter first, so callers reverse each line by code unit. This also reverses each surrogate pair.
/// `ToDisplayOrder` therefore returns surrogate pairs backwards, and the reversal corrects them.
///
/// The Farsi yeh (U+06CC) isn't joined with other letters. To join it, first replace it with U+0649, which gets the shapes of a Farsi yeh.
QString ToDisplayOrder(const QString& text);

/// Adds Unicode direction controls, so that Qt draws the line from right to left. `lineFromRight` begins with the rightmost letter, so its
/// Latin words and numbers are backwards. The result contains them in reading order, so that line breaks between them are correct.
QString WithDirectionControls(const QString& lineFromRight);

/// Moves plus and minus signs from the right of a number to its left, as is usual in Iran: "−۲". `text` must come from
/// `WithDirectionControls`.
QString WithPersianPlusAndMinus(QString text);

/// Replaces Arabic-Indic digits with Persian ones, because ۴, ۵ and ۶ look different in Iran. Call this after `WithDirectionControls` or
/// `IsolateLeftToRight`. Persian digits have a different direction class in Unicode, so replacing the digits earlier could change the
/// order of the line.
QString WithPersianDigits(QString text);

/// Replaces digits of other scripts, such as Persian ones, with 0 to 9. Use this for ids and codes that the player enters.
QString WithLatinDigits(QString text);

/// Adds Unicode direction controls, so that Latin phrases and numbers in a right-to-left line stay in left-to-right order. Call this
/// before replacing digits with Arabic-Indic ones, which could reverse that order.
QString IsolateLeftToRight(const QString& line);

} // namespace TextShaping
