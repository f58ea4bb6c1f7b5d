#pragma once

#include "Engine/SceneObject.h"
#include "Engine/TextWidget.h"
#include "Features/Common/LanguageFeature/Components.h"

/// Holds the text of a label in every language, with its look in each, and redraws the label when the
/// language of the interface changes. `Label.qml` has one inside.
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
    /// The one inside a label, or null.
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
    /// Keeps the Persian text in English.
    bool IsOnlyPersian = false;
    bool IgnoreRTL = false;
    /// 0 keeps the label's size.
    float PersianFontSize = 0;
    float EnglishFontSize = 0;
    float ArabicFontSize = 0;
    bool IsPersianBold = false;
    bool IsPersianAutoSize = false;
    bool IsEnglishAutoSize = false;
    bool IsArabicAutoSize = false;
    /// The stored text is in logical order and is shaped when it is drawn.
    bool PersianReverse = true;
    bool ArabicReverse = true;
    /// The label's alignment follows the language.
    bool Alignment = false;
    /// Where the label stands in English, and in Persian and Arabic.
    QQuickItem* EnLocation = nullptr;
    QQuickItem* FaLocation = nullptr;

protected:
    /// Writes the label. `Start` would be too late: the row of a list is drawn before the frame in which it would start.
    void componentComplete() override;

private:
    void ShowTextIn(GameLanguage language);
    void SetFarsiLanguage();
    void SetArabicLanguage();
    void SetEnglishLanguage();
    void SetRightToLeftLanguage(const QString& text, bool isRightToLeft, bool isShaped, float fontSize, bool isAutoSize);
    void SetLeftToRightLanguage(const QString& text);
};
