#pragma once

#include <QString>

class TextWidget;

/// Puts Persian and Arabic texts into the form that a text widget draws right to left.
namespace TextReader {

inline constexpr QChar PersianYeh{0x06CC};
inline constexpr QChar ArabicYeh{0x064A};

/// The shaped text, a line feed behind every line.
QString ConvertToPersian(const QString& text);
void ConvertToPersian(TextWidget* widget, const QString& text);

/// Reverses every line; `addSpace` puts a line feed behind each.
QString ReverseText(const QString& source, bool addSpace);

/// What may be shown of a text that a player may have typed, so that it stays in its place and the frame in its time:
/// one line of bounded length, without marks piled upon a letter and without what reverses its surroundings.
QString Sanitized(const QString& text);
/// For a `Text`, which shapes letters by itself: Persian gets Eastern digits, and runs from the right even if it begins
/// with a Latin name.
QString ForDisplay(QString text);
/// Both for each line by itself.
QString LinesForDisplay(const QString& text);
/// For a stranger's words inside a sentence of the game: they run by their own script.
QString Isolated(const QString& text);

} // namespace TextReader

namespace PersianLanguage {

/// Whether the text holds any letter of the Arabic script.
bool IsPersianWord(const QString& word);

/// Gives the letter yeh its Farsi form after shaping.
void FixSpecificTextMesh(TextWidget* widget);

} // namespace PersianLanguage

namespace KestromUnicodeFixer {

/// Makes every Arabic yeh an alef maksura, which shaping draws as the Farsi yeh.
QString FixFromArabicToPersian(QString text);

} // namespace KestromUnicodeFixer
