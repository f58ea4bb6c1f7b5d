#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"

#include <QQmlListProperty>
#include <QtQml>

/// The main menu. `OnMainMenu` follows whether it is shown.
class MenuClass : public SceneObject, public Singleton<MenuClass> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem* header MEMBER Header)
    Q_PROPERTY(QQuickItem* footer MEMBER Footer)
    Q_PROPERTY(QQuickItem* headerAndFoooterAlwaysOnTopParent MEMBER HeaderAndFoooterAlwaysOnTopParent)
    Q_PROPERTY(QQuickItem* headerAndFoooterMenuParent MEMBER HeaderAndFoooterMenuParent)
    Q_PROPERTY(QList<QQuickItem*> itemsToTurnOffOnMenuRemoved MEMBER ItemsToTurnOffOnMenuRemoved)
    Q_PROPERTY(QList<QQuickItem*> itemsToTurnOnOnMenuRemoved MEMBER ItemsToTurnOnOnMenuRemoved)

public:
    using SceneObject::SceneObject;

    /// Plays the opening animation once the loading scene allows it.
    void Animation();

    // The marks of the opening animation.
    Q_INVOKABLE void OnAnimationStart();
    Q_INVOKABLE void OnAnimationFinished();
    Q_INVOKABLE void CreateOnMenuAnimationFinished();

    QQuickItem* Header = nullptr;
    QQuickItem* Footer = nullptr;
    /// Keeps the two bars above all panels.
    QQuickItem* HeaderAndFoooterAlwaysOnTopParent = nullptr;
    /// Holds them while the menu comes in.
    QQuickItem* HeaderAndFoooterMenuParent = nullptr;
    bool AnimationAllowed = false;
    /// Shown with the menu only.
    QList<QQuickItem*> ItemsToTurnOffOnMenuRemoved;
    /// Hidden while the menu is shown.
    QList<QQuickItem*> ItemsToTurnOnOnMenuRemoved;

signals:
    void openingAnimation();

protected:
    void Start() override;
    void OnActivated() override;
    void OnDeactivated() override;

private:
    void MoveBars(QQuickItem* parent);
};
