/*
 * Prepares text in two separate ways. For a `TextWidget`, `ConvertToPersian` joins the letters and
 * reverses each line, and the widget overload then corrects the yeh. For a QML `Text`, which
 * orders the characters itself, `LinesForDisplay` cleans each line, adds direction marks and
 * digits, and isolates the result. Text that went through one way shouldn't go through the other,
 * or its order would be changed twice.
 */
#include "Features/Common/MyCustomScripts/TextReader.h"

#include "Engine/TextShaping.h"
#include "Engine/TextWidget.h"

#include <algorithm>
#include <QRegularExpression>

namespace {

constexpr QChar alefMaksura{0x0649};
constexpr QChar arabicYehFinal{0xFEF2};
constexpr QChar farsiYehFinal{0xFBFD};
constexpr QChar endOfIsolate{0x2069};

/// Longer texts are truncated, because laying them out would slow down rendering. Input fields don't accept them either.
constexpr int maxLength = 1000;
constexpr int maxMarksOnLetter = 2;

bool IsDirectionControl(char32_t c)
{
    // The plain direction marks U+200E and U+200F aren't included. A left-to-right mark at the
    // start thus survives `Sanitized`, and `ForDisplay` can still find it.
    return (c >= 0x202A && c <= 0x202E) || (c >= 0x2066 && c <= 0x2069);
}

} // namespace

QString TextReader::ConvertToPersian(const QString& text)
{
    constexpr bool addSpace = true;
    return ReverseText(TextShaping::ToDisplayOrder(text.trimmed()), addSpace);
}

void TextReader::ConvertToPersian(TextWidget* widget, const QString& text)
{
    widget->Text = ConvertToPersian(text);
    widget->IsRightToLeft = true;
    // This edits the text that is already in the widget and then requests the redraw, so it must
    // come after both assignments.
    PersianLanguage::FixSpecificTextMesh(widget);
}

QString TextReader::ReverseText(const QString& source, bool addSpace)
{
    if (source.isEmpty())
        return {};
    const auto keepsLineBreaks = addSpace;
    QString reversed;
    // With `addSpace`, "ab\ncd" becomes "ba\ndc\n". Without it, the result is "badc".
    for (auto line : source.split('\n')) {
        std::reverse(line.begin(), line.end());
        reversed += line;
        if (keepsLineBreaks)
            reversed += '\n';
    }
    return reversed;
}

QString TextReader::Sanitized(const QString& text)
{
    QList<char32_t> shown;
    int marksOnLetter = 0;
    for (const char32_t c : text.left(maxLength).toUcs4()) {
        const auto category = QChar::category(c);
        // Invisible format characters don't reset the count. Otherwise, marks separated by them
        // could pile up on one letter without limit.
        if (QChar::isMark(c))
            ++marksOnLetter;
        else if (category != QChar::Other_Format)
            marksOnLetter = 0;
        if (marksOnLetter > maxMarksOnLetter || IsDirectionControl(c))
            continue;
        // Line feeds and tabs are control characters, so they become spaces and the result stays
        // on one line.
        const auto isBlank = category == QChar::Other_Control || QChar::isSpace(c);
        shown << (isBlank ? U' ' : c);
    }
    return QString::fromUcs4(shown.data(), shown.size()).trimmed();
}

QString TextReader::ForDisplay(QString text)
{
    constexpr QChar leftToRightMark(0x200E), rightToLeftMark(0x200F);
    constexpr int arabicZero = 0x0660;
    static const QRegularExpression numberDrawnAsPartOfLatinName(R"((?<=\p{Latin} )(\p{Nd}\S* \p{Arabic}))");
    // Text without an Arabic letter is returned unchanged, so a plain "12" keeps its digits.
    if (!PersianLanguage::IsPersianWord(text))
        return text;
    // In a Persian sentence, a number after a Latin name belongs to the next word: "با Omid 5 دقیقه".
    const auto isPersianSentence = text.isRightToLeft();
    // A number takes its direction from the last strong character before it. The inserted mark
    // becomes that character, so the 5 no longer runs on from "Omid".
    const auto numberTiedToNextWord = rightToLeftMark + QString("\\1");
    if (isPersianSentence)
        text.replace(numberDrawnAsPartOfLatinName, numberTiedToNextWord);
    const auto mustRunFromLeft = text.startsWith(leftToRightMark);
    if (!mustRunFromLeft)
        text = rightToLeftMark + TextShaping::IsolateLeftToRight(text);
    for (int digit = 0; digit < 10; ++digit)
        text.replace(QChar('0' + digit), QChar(arabicZero + digit));
    return text;
}

QString TextReader::LinesForDisplay(const QString& text)
{
    auto lines = text.split('\n');
    // The order matters. `Sanitized` turns line breaks into spaces, so the text is split first. It
    // also removes isolates, so `Isolated` must come last.
    for (auto& line : lines)
        line = Isolated(ForDisplay(Sanitized(line)));
    return lines.join('\n');
}

QString TextReader::Isolated(const QString& text)
{
    constexpr QChar firstStrongIsolate(0x2068);
    return firstStrongIsolate + text + endOfIsolate;
}

bool PersianLanguage::IsPersianWord(const QString& word)
{
    // The ranges also contain digits and punctuation, so `isLetter` is needed: a lone Arabic
    // question mark doesn't count.
    return std::ranges::any_of(word, [](QChar c) {
        const auto isArabic = (c >= QChar(0x0600) && c <= QChar(0x06FF)) || (c >= QChar(0xFB50) && c <= QChar(0xFEFC));
        return isArabic && c.isLetter();
    });
}

void PersianLanguage::FixSpecificTextMesh(TextWidget* widget)
{
    if (!widget)
        return;
    widget->Text.replace(TextReader::ArabicYeh, TextReader::PersianYeh);
    widget->Text.replace(arabicYehFinal, farsiYehFinal);
    widget->RedrawIfChanged();
}

QString KestromUnicodeFixer::FixFromArabicToPersian(QString text)
{
    constexpr QChar yehIsolated{0xFEF1}, alefMaksuraIsolated{0xFEEF}, alefMaksuraFinal{0xFEF0};
    // Each form is replaced by the same form of the other letter, so text that is already joined
    // stays joined.
    return text.replace(TextReader::ArabicYeh, alefMaksura)
        .replace(yehIsolated, alefMaksuraIsolated)
        .replace(arabicYehFinal, alefMaksuraFinal);
}
