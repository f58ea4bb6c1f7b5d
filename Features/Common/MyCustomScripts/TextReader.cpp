#include "Features/Common/MyCustomScripts/TextReader.h"

#include "Engine/TextShaping.h"
#include "Engine/TextWidget.h"

#include <algorithm>

namespace {

constexpr QChar alefMaksura{0x0649};
constexpr QChar arabicYehFinal{0xFEF2};
constexpr QChar farsiYehFinal{0xFBFD};

} // namespace

QString TextReader::ConvertToPersian(const QString& text)
{
    return ReverseText(TextShaping::ToDisplayOrder(text.trimmed()), true);
}

void TextReader::ConvertToPersian(TextWidget* widget, const QString& text)
{
    widget->Text = ConvertToPersian(text);
    widget->IsRightToLeft = true;
    PersianLanguage::FixSpecificTextMesh(widget);
}

QString TextReader::ReverseText(const QString& source, bool addSpace)
{
    if (source.isEmpty())
        return {};
    QString reversed;
    for (auto line : source.split('\n')) {
        std::reverse(line.begin(), line.end());
        reversed += line;
        if (addSpace)
            reversed += '\n';
    }
    return reversed;
}

void TextReader::ShowFreeText(TextWidget* widget, const QString& text)
{
    if (!widget)
        return;
    widget->CharacterSpacing = 0;
    if (PersianLanguage::IsPersianWord(text)) {
        if (widget->IsBold)
            widget->CharacterSpacing = PersianLanguage::PersianSpacing_Bold;
        ConvertToPersian(widget, QString(text).replace(PersianYeh, ArabicYeh));
    } else {
        widget->IsRightToLeft = false;
        widget->SetText(text);
    }
}

bool PersianLanguage::IsPersianWord(const QString& word)
{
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
    widget->Redraw();
}

QString KestromUnicodeFixer::FixFromArabicToPersian(QString text)
{
    constexpr QChar yehIsolated{0xFEF1}, alefMaksuraIsolated{0xFEEF}, alefMaksuraFinal{0xFEF0};
    return text.replace(TextReader::ArabicYeh, alefMaksura)
        .replace(yehIsolated, alefMaksuraIsolated)
        .replace(arabicYehFinal, alefMaksuraFinal);
}
