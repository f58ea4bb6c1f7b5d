#pragma once

#include "Engine/SceneObject.h"
#include "Engine/TextWidget.h"
#include "Features/Common/LanguageFeature/Components.h"

/// Stores a label's text and style for each language, and updates the label when the current language changes. Every `Label.qml` contains
/// one.
class LanguageChangerMono : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(TextWidget* myText MEMBER MyText)
    Q_PROPERTY(QString myPersianString MEMBER MyPersianString NOTIFY changed)
    Q_PROPERTY(QString myEnglishString MEMBER MyEnglishString NOTIFY changed)
    Q_PROPERTY(QString myArabicString MEMBER MyArabicString NOTIFY changed)
    Q_PROPERTY(bool isOnlyPersian MEMBER IsOnlyPersian)
    Q_PROPERTY(bool ignoreRTL MEMBER IgnoreRTL)
    Q_PROPERTY(float persianFontSize MEMBER PersianFontSize)
    Q_PROPERTY(float englishFontSize MEMBER EnglishFontSize)
    Q_PROPERTY(float arabicFontSize MEMBER ArabicFontSize)
    Q_PROPERTY(bool isPersianBold MEMBER IsPersianBold)
    Q_PROPERTY(bool isPersianAutoSize MEMBER IsPersianAutoSize)
    Q_PROPERTY(bool isEnglishAutoSize MEMBER IsEnglishAutoSize)
    Q_PROPERTY(bool isArabicAutoSize MEMBER IsArabicAutoSize)
    Q_PROPERTY(bool isMyPersianRtl MEMBER IsMyPersianRtl)
    Q_PROPERTY(bool persianReverse MEMBER PersianReverse)
    Q_PROPERTY(bool isMyArabicRtl MEMBER IsMyArabicRtl)
    Q_PROPERTY(bool arabicReverse MEMBER ArabicReverse)
    Q_PROPERTY(bool alignment MEMBER Alignment)
    Q_PROPERTY(QQuickItem* enLocation MEMBER EnLocation)
    Q_PROPERTY(QQuickItem* faLocation MEMBER FaLocation)

public:
    /// Returns the `LanguageChangerMono` inside the label, or null.
    static LanguageChangerMono* FindIn(const TextWidget* label);

    void OnCurrentLanguage(GameLanguage language);

    TextWidget* MyText = nullptr;
    QString MyPersianString;
    QString MyEnglishString;
    QString MyArabicString;
    QString MySpanishString;
    QString MyTurkString;
    bool IsMyPersianRtl = true;
    bool IsMyArabicRtl = true;
    /// In English, shows `MyPersianString` instead of `MyEnglishString`. Despite the property's name, Arabic still shows `MyArabicString`.
    bool IsOnlyPersian = false;
    bool IgnoreRTL = false;
    /// The font size in each language, or 0 to keep the label's size.
    float PersianFontSize = 0;
    float EnglishFontSize = 0;
    float ArabicFontSize = 0;
    bool IsPersianBold = false;
    bool IsPersianAutoSize = false;
    bool IsEnglishAutoSize = false;
    bool IsArabicAutoSize = false;
    /// Whether Persian and Arabic texts are shaped for display from right to left. `IsMyPersianRtl` and `IsMyArabicRtl` only matter for
    /// texts that aren't shaped.
    bool PersianReverse = true;
    bool ArabicReverse = true;
    /// Sets the alignment to `Qt::AlignRight` in Persian and Arabic, and to `Qt::AlignLeft` in English. Mirrored layouts swap the two.
    bool Alignment = false;
    /// The items on which the label is centred: `EnLocation` in English, `FaLocation` in Persian and Arabic.
    QQuickItem* EnLocation = nullptr;
    QQuickItem* FaLocation = nullptr;

protected:
    /// Sets the label's text here instead of in `Start`, because a label in a list may be drawn before `Start` is called.
    void componentComplete() override;

private:
    void ShowTextIn(GameLanguage language);
    void SetFarsiLanguage();
    void SetArabicLanguage();
    void SetEnglishLanguage();
    void SetRightToLeftLanguage(const QString& text, bool isRightToLeft, bool isShaped, float fontSize, bool isAutoSize);
    void SetLeftToRightLanguage(const QString& text);
};
