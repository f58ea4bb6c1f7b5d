#pragma once

#include "Engine/SceneObject.h"
#include "Engine/TextWidget.h"

#include <QQmlListProperty>

/// What is shown by the player's country, and the setters through which
/// code gives a label its text.
class LanguageService : public SceneObject, public Singleton<LanguageService> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QList<QQuickItem*> objectsThatNeedToBeOn_English MEMBER ObjectsThatNeedToBeOn_English)
    Q_PROPERTY(QList<QQuickItem*> objectsThatNeedToBeOff_English MEMBER ObjectsThatNeedToBeOff_English)
    Q_PROPERTY(QList<QQuickItem*> objectsThatNeedToBeOn_Persian MEMBER ObjectsThatNeedToBeOn_Persian)
    Q_PROPERTY(QList<QQuickItem*> objectsThatNeedToBeOff_Persian MEMBER ObjectsThatNeedToBeOff_Persian)

public:
    // A label shows at once what is in the current language and keeps the rest. Without
    // a `LanguageChangerMono` on it nothing happens.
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
    /// Gives every text of the scene the Farsi yeh.
    void FixYehEverywhere();
};
