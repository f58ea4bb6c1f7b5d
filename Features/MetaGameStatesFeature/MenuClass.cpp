/*
 * Keeps OnMainMenu in step with the menu's activation, and moves the header and footer between two
 * parents. During the opening animation the bars belong to the menu, and afterwards to the parent
 * that stays on top. The two item lists are swapped when the menu comes and goes.
 */
#include "Features/MetaGameStatesFeature/MenuClass.h"

#include "Engine/Placement.h"
#include "Features/GameController/GameController.h"
#include "Features/MetaGameStatesFeature/Components.h"
#include "Features/SettingsFeature/Components.h"

static void Show(const QList<QQuickItem*>& items, bool isShown)
{
    for (auto* item : items)
        if (item)
            item->setVisible(isShown);
}

void MenuClass::Awake()
{
    for (auto* panel : FooterPanels)
        panel->ClickBlackImageToClose = true;
}

void MenuClass::Start()
{
    GameController::DoActionWithDelay(0.5f, [this] {
        // Panels are closed through ClosePanel so that their own open state stays right. Other
        // items are just hidden.
        for (auto* item : ItemsToTurnOffOnStart)
            if (auto* panel = qobject_cast<MyCustomPanel*>(item))
                panel->ClosePanel();
            else
                item->setVisible(false);
    });
    // Deactivation clears OnMainMenu, which leads here. The items for play outside the menu appear
    // only if special particles are switched on in the settings.
    Listen<Removed<OnMainMenu>>(core, [this] {
        Show(ItemsToTurnOffOnMenuRemoved, false);
        if (core.Is<SettingSpecialParticles>())
            Show(ItemsToTurnOnOnMenuRemoved, true);
    });
}

void MenuClass::OnActivated()
{
    core.Set<OnMainMenu>();
    Animation();
    Show(ItemsToTurnOffOnMenuRemoved, true);
    Show(ItemsToTurnOnOnMenuRemoved, false);
}

void MenuClass::OnDeactivated()
{
    core.Set<OnMainMenu>(false);
    OnAnimationStart();
}

void MenuClass::OnFooterPanelClicked(const QString& panelName)
{
    // The clicked panel is skipped and keeps its state. Panels are told apart by objectName, so
    // those names must differ.
    for (auto* panel : FooterPanels)
        if (panel->objectName() != panelName)
            panel->ClosePanel();
}

void MenuClass::Animation()
{
    if (!AnimationAllowed)
        return;
    OnAnimationStart();
    emit openingAnimation();
}

void MenuClass::OnAnimationStart()
{
    if (!AnimationAllowed)
        return;
    // Hiding the top parent doesn't hide the bars, because they have just moved out of it.
    // OnAnimationFinished undoes both steps.
    MoveBars(HeaderAndFoooterMenuParent);
    Show({HeaderAndFoooterAlwaysOnTopParent}, false);
}

void MenuClass::OnAnimationFinished()
{
    Show({HeaderAndFoooterAlwaysOnTopParent}, true);
    MoveBars(HeaderAndFoooterAlwaysOnTopParent);
}

void MenuClass::CreateOnMenuAnimationFinished()
{
    core.Set<MenuAnimationFinished>();
}

void MenuClass::MoveBars(QQuickItem* parent)
{
    Placement::Reparent(Header, parent);
    Placement::Reparent(Footer, parent);
}
