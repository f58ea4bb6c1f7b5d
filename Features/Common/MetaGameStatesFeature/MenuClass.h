#pragma once

#include "Features/Common/MyCustomScripts/MyCustomPanel.h"

#include <QQmlListProperty>

/// The main menu. `OnMainMenu` follows whether it is shown.
class MenuClass : public SceneObject, public Singleton<MenuClass> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isAtHome READ IsAtHome NOTIFY isAtHomeChanged)
    Q_PROPERTY(QQuickItem* header MEMBER Header)
    Q_PROPERTY(QQuickItem* footer MEMBER Footer)
    Q_PROPERTY(QQuickItem* headerAndFoooterAlwaysOnTopParent MEMBER HeaderAndFoooterAlwaysOnTopParent)
    Q_PROPERTY(QQuickItem* headerAndFoooterMenuParent MEMBER HeaderAndFoooterMenuParent)
    Q_PROPERTY(QList<QQuickItem*> itemsToTurnOffOnStart MEMBER ItemsToTurnOffOnStart)
    Q_PROPERTY(QList<QQuickItem*> itemsToTurnOffOnMenuRemoved MEMBER ItemsToTurnOffOnMenuRemoved)
    Q_PROPERTY(QList<QQuickItem*> itemsToTurnOnOnMenuRemoved MEMBER ItemsToTurnOnOnMenuRemoved)

public:
    /// The loading scene has made room for it.
    static bool IsLoadingSceneOver() { return !Exists() || instance().AnimationAllowed; }

    /// Plays the opening animation once the loading scene allows it.
    void Animation();

    /// Closes all panels of the footer but the one with this `objectName`, which opens itself.
    Q_INVOKABLE void OnFooterPanelClicked(const QString& panelName);

    /// No panel of the footer is open.
    bool IsAtHome() const;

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
    /// Every `Page` is among them; one is open at a time.
    QList<MyCustomPanel*> FooterPanels;
    /// Panels among them are closed, the others hidden.
    QList<QQuickItem*> ItemsToTurnOffOnStart;
    /// Shown with the menu only.
    QList<QQuickItem*> ItemsToTurnOffOnMenuRemoved;
    /// Hidden while the menu is shown.
    QList<QQuickItem*> ItemsToTurnOnOnMenuRemoved;

signals:
    void isAtHomeChanged();
    void openingAnimation();

protected:
    void Awake() override;
    void Start() override;
    void OnActivated() override;
    void OnDeactivated() override;

private:
    void MoveBarsTo(QQuickItem* parent);
};
