#pragma once

#include "Features/Common/MyCustomScripts/MyCustomPanel.h"

#include <QQmlListProperty>

/// The main menu. It sets `OnMainMenu` while it is open, even if the loading screen still covers it.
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
    /// Returns whether the loading scene has ended. Also true if there is no menu.
    static bool IsLoadingSceneOver() { return !Exists() || instance().AnimationAllowed; }

    /// Starts the opening animation, unless the loading scene is still running.
    void Animation();

    /// Closes the open page, unless it has this `objectName`. The menu calls this whenever a page opens, so that only one page is open at
    /// a time. An empty name closes any page.
    Q_INVOKABLE void OnFooterPanelClicked(const QString& panelName);

    /// Returns true if no page is open.
    bool IsAtHome() const;

    Q_INVOKABLE void OnAnimationStart();
    Q_INVOKABLE void OnAnimationFinished();
    Q_INVOKABLE void CreateOnMenuAnimationFinished();

    QQuickItem* Header = nullptr;
    QQuickItem* Footer = nullptr;
    /// The parent of the header and footer after the opening animation. It keeps them above the pages.
    QQuickItem* HeaderAndFoooterAlwaysOnTopParent = nullptr;
    /// The parent of the header and footer until the opening animation has finished.
    QQuickItem* HeaderAndFoooterMenuParent = nullptr;
    bool AnimationAllowed = false;
    /// The pages: all panels on the `Pages` layer, of which only one can be open at a time.
    QList<MyCustomPanel*> FooterPanels;
    /// Panels to close and other items to hide shortly after the main scene has loaded.
    QList<QQuickItem*> ItemsToTurnOffOnStart;
    /// Items that are only visible while the menu is shown.
    QList<QQuickItem*> ItemsToTurnOffOnMenuRemoved;
    /// Items that appear when the menu closes, if `SettingSpecialParticles` is on. They are hidden while the menu is shown.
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
