#pragma once

#include <QString>

class TextWidget;

/// Prepares texts for display, especially Persian and Arabic ones.
namespace TextReader {

inline constexpr QChar PersianYeh{0x06CC};
inline constexpr QChar ArabicYeh{0x064A};

/// Returns the text shaped for display from right to left, with a line feed after every line.
QString ConvertToPersian(const QString& text);
void ConvertToPersian(TextWidget* widget, const QString& text);

/// Reverses the characters of every line. Line breaks are only kept with `addSpace`, which adds a line feed after every line.
QString ReverseText(const QString& source, bool addSpace);

/// Makes a player's text safe to display. The result is one line of limited length, with at most two combining marks per letter. Unicode
/// characters that embed, override or isolate a text direction are removed.
QString Sanitized(const QString& text);
/// Prepares a text for a `Text` item, which shapes letters itself. Persian and Arabic texts get Arabic-Indic digits. They run from right
/// to left even if they begin with a Latin name, unless they start with a left-to-right mark.
QString ForDisplay(QString text);
/// Applies `Sanitized` and `ForDisplay` to each line.
QString LinesForDisplay(const QString& text);
/// Isolates a text that is inserted into a sentence, so that its direction depends only on its own script.
QString Isolated(const QString& text);

} // namespace TextReader

namespace PersianLanguage {

/// Returns whether the text contains a letter of the Arabic script.
bool IsPersianWord(const QString& word);

/// Replaces the Arabic yeh with the Farsi yeh in the displayed text, except for the isolated form (U+FEF1).
void FixSpecificTextMesh(TextWidget* widget);

} // namespace PersianLanguage

namespace KestromUnicodeFixer {

/// Replaces the Arabic yeh with the alef maksura, which looks like a Farsi yeh after shaping.
QString FixFromArabicToPersian(QString text);

} // namespace KestromUnicodeFixer
