#pragma once

#include "Engine/SceneObject.h"
#include "Engine/TextWidget.h"

#include <QQmlListProperty>

/// Sets the texts of labels from C++. Can also show or hide items depending on whether the player is in Iran. In the names of the item
/// lists, "Persian" stands for players in Iran, and "English" for players in other countries.
class LanguageService : public SceneObject, public Singleton<LanguageService> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QList<QQuickItem*> objectsThatNeedToBeOn_English MEMBER ObjectsThatNeedToBeOn_English)
    Q_PROPERTY(QList<QQuickItem*> objectsThatNeedToBeOff_English MEMBER ObjectsThatNeedToBeOff_English)
    Q_PROPERTY(QList<QQuickItem*> objectsThatNeedToBeOn_Persian MEMBER ObjectsThatNeedToBeOn_Persian)
    Q_PROPERTY(QList<QQuickItem*> objectsThatNeedToBeOff_Persian MEMBER ObjectsThatNeedToBeOff_Persian)

public:
    // These set a label's text for one language. The label displays the text for the current language. Labels without a
    // `LanguageChangerMono` are ignored. `SetFarsiString_V2` also replaces every Arabic or Farsi yeh with an alef maksura (see
    // `FixFromArabicToPersian`).
    static void SetEnglishString(TextWidget* label, const QString& text);
    static void SetFarsiString(TextWidget* label, const QString& text);
    static void SetFarsiString_V2(TextWidget* label, const QString& text);
    static void SetArabicString(TextWidget* label, const QString& text);

    static void OnComingSoonLangsClicked();

    QList<QQuickItem*> ObjectsThatNeedToBeOn_English;
    QList<QQuickItem*> ObjectsThatNeedToBeOff_English;
    QList<QQuickItem*> ObjectsThatNeedToBeOn_Persian;
    QList<QQuickItem*> ObjectsThatNeedToBeOff_Persian;

protected:
    void Start() override;

private:
    void OnUserIp(const QString& country);
    /// Replaces the Arabic yeh with the Farsi yeh in the scene's labels, except in Arabic translations.
    void FixYehEverywhere();
};
