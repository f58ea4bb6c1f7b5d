#pragma once

#include <QString>

class TextWidget;

/// Prepares text for display, especially Persian and Arabic text.
namespace TextReader {

inline constexpr QChar PersianYeh{0x06CC};
inline constexpr QChar ArabicYeh{0x064A};

/// Prepares Persian or Arabic text for a `TextWidget`. Joins the letters, and orders each line as it appears on the screen, from right to
/// left. `TextWidget` ignores the additional line feed at the end of the result. For a QML `Text`, use `ForDisplay` instead.
QString ConvertToPersian(const QString& text);
void ConvertToPersian(TextWidget* widget, const QString& text);

/// Reverses the UTF-16 code units of every line. Despite its name, `addSpace` adds a line feed after every line. Without it, all line
/// breaks are removed.
QString ReverseText(const QString& source, bool addSpace);

/// Makes a player's text safe to display. The result is one line of limited length, with at most two combining marks per letter. Unicode
/// characters that embed, override or isolate a text direction are removed.
QString Sanitized(const QString& text);
/// Prepares a string for a `Text` item, which joins Persian and Arabic letters itself. Persian and Arabic strings get Arabic-Indic digits,
/// and run from right to left even if they begin with a Latin name. To make such a string run from left to right, put a left-to-right mark
/// at its start.
QString ForDisplay(QString text);
/// Applies `Sanitized`, `ForDisplay` and `Isolated` to each line.
QString LinesForDisplay(const QString& text);
/// Isolates a text from its surroundings, so that its direction depends only on its own script.
QString Isolated(const QString& text);

} // namespace TextReader

namespace PersianLanguage {

/// Returns whether the text contains a letter of the Arabic script.
bool IsPersianWord(const QString& word);

/// Replaces the Arabic yeh (U+064A) and its final form (U+FEF2) with the Farsi yeh and its final form, in the text that the widget
/// displays.
void FixSpecificTextMesh(TextWidget* widget);

} // namespace PersianLanguage

namespace KestromUnicodeFixer {

/// Replaces the Arabic yeh with the alef maksura, which `ConvertToPersian` turns into a joined Farsi yeh. `ConvertToPersian` wouldn't join
/// the Farsi yeh itself.
QString FixFromArabicToPersian(QString text);

} // namespace KestromUnicodeFixer
