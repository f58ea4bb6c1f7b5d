/*
 * Decides how a label looks in the current language, and writes the result to its `TextWidget`.
 * `componentComplete` draws the label once, and again whenever the language or a stored text
 * changes. Each redraw passes through `OnCurrentLanguage` and `ShowTextIn` to the setter for that
 * language, which fills in the widget's fields first and then calls `RedrawIfChanged`.
 */
#include "Features/Common/LanguageFeature/LanguageChangerMono.h"

#include "Engine/Placement.h"
#include "Features/Common/LanguageFeature/Fonts.h"
#include "Features/Common/MyCustomScripts/TextReader.h"

LanguageChangerMono* LanguageChangerMono::FindIn(const TextWidget* label)
{
    // Only direct children are searched, so the instance of a label nested deeper isn't returned
    // by mistake.
    return label ? label->findChild<LanguageChangerMono*>(QString(), Qt::FindDirectChildrenOnly) : nullptr;
}

void LanguageChangerMono::componentComplete()
{
    SceneObject::componentComplete();
    const auto redraw = [this] { OnCurrentLanguage(ValueOf<CurrentLanguage>()); };
    Listen<Added<CurrentLanguage>>(core, redraw);
    // Among the QML properties, only the three texts emit `changed`. A new font size or flag
    // therefore takes effect at the next redraw.
    connect(this, &LanguageChangerMono::changed, this, redraw);
    redraw();
}

void LanguageChangerMono::OnCurrentLanguage(GameLanguage language)
{
    if (!MyText)
        return;
    ShowTextIn(language);
    // This must come after `ShowTextIn`, which sets the direction itself. The label was already
    // redrawn there, so it needs another redraw.
    if (IgnoreRTL) {
        MyText->IsRightToLeft = false;
        MyText->RedrawIfChanged();
    }
}

void LanguageChangerMono::ShowTextIn(GameLanguage language)
{
    // This depends on the language and not on the text. With `IsOnlyPersian`, English shows the
    // Persian text with this flag off.
    MyText->HasPersianDigits = language == GameLanguage::Farsi;
    switch (language) {
    case GameLanguage::Farsi:
        return SetFarsiLanguage();
    case GameLanguage::Arabic:
        return SetArabicLanguage();
    case GameLanguage::Spanish:
        SetLeftToRightLanguage(MySpanishString);
        return MyText->RedrawIfChanged();
    case GameLanguage::Turkish:
        SetLeftToRightLanguage(MyTurkString);
        return MyText->RedrawIfChanged();
    case GameLanguage::English:
        return SetEnglishLanguage();
    }
}

void LanguageChangerMono::SetFarsiLanguage()
{
    // `ConvertToPersian` leaves a Farsi yeh unjoined, but turns an alef maksura into a joined Farsi yeh. So replace every Farsi yeh with
    // an alef maksura.
    constexpr QChar yehThatShapingJoins(0x0649);
    constexpr auto restoreFarsiYeh = PersianLanguage::FixSpecificTextMesh;
    auto text = MyPersianString;
    if (PersianReverse)
        text.replace(TextReader::PersianYeh, yehThatShapingJoins);
    SetRightToLeftLanguage(text, IsMyPersianRtl, PersianReverse, PersianFontSize, IsPersianAutoSize);
    // This changes the label and not the stored string, so it has to follow the call that gives
    // the label its text.
    restoreFarsiYeh(MyText);
}

void LanguageChangerMono::SetArabicLanguage()
{
    auto text = MyArabicString;
    // `SetArabicString` already does this, but texts assigned to the property in QML don't pass
    // through it.
    text.replace(TextReader::PersianYeh, TextReader::ArabicYeh);
    SetRightToLeftLanguage(text, IsMyArabicRtl, ArabicReverse, ArabicFontSize, IsArabicAutoSize);
}

void LanguageChangerMono::SetRightToLeftLanguage(const QString& text, bool isRightToLeft, bool isShaped, float fontSize, bool isAutoSize)
{
    MyText->FontFamily = FarsiFontAsset;
    MyText->Text = isShaped ? TextReader::ConvertToPersian(text) : text;
    MyText->IsRightToLeft = isRightToLeft || isShaped;
    // A size of 0 leaves the present one. With 30 for English and 0 for Persian, switching from
    // English to Persian keeps 30.
    if (fontSize != 0)
        MyText->FontSize = fontSize;
    // Arabic shares this flag with Persian, as it has none of its own.
    MyText->IsBold = IsPersianBold;
    MyText->IsAutoSize = isAutoSize;

    if (Alignment) {
        MyText->HorizontalAlignment = Qt::AlignRight;
        MyText->VerticalAlignment = Qt::AlignVCenter;
    }
    Placement::CenterOver(MyText, FaLocation);
    MyText->RedrawIfChanged();
}

void LanguageChangerMono::SetEnglishLanguage()
{
    if (IsOnlyPersian)
        return SetFarsiLanguage();
    SetLeftToRightLanguage(MyEnglishString);
    // An English text can contain Persian letters, such as a name. This must follow
    // `SetLeftToRightLanguage`, which sets the Latin font.
    if (PersianLanguage::IsPersianWord(MyEnglishString))
        MyText->FontFamily = FarsiFontAsset;
    if (EnglishFontSize != 0)
        MyText->FontSize = EnglishFontSize;
    // Resets the weight, because the label may have been bold in Persian or Arabic.
    MyText->IsBold = false;
    MyText->IsAutoSize = IsEnglishAutoSize;
    if (Alignment) {
        MyText->HorizontalAlignment = Qt::AlignLeft;
        MyText->VerticalAlignment = Qt::AlignVCenter;
    }
    Placement::CenterOver(MyText, EnLocation);
    MyText->RedrawIfChanged();
}

void LanguageChangerMono::SetLeftToRightLanguage(const QString& text)
{
    MyText->FontFamily = EnglishFontAsset;
    MyText->Text = text;
    MyText->IsRightToLeft = false;
}
