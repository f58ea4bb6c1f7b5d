/*
 * Runs the main menu: it publishes `OnMainMenu`, keeps at most one page up, and moves the header
 * and footer between two parents around the opening animation. `Awake` collects the pages and
 * listens to them, so a page that opens closes the others. Activation sets the state and starts
 * the animation; deactivation removes the state and closes the pages.
 */
#include "Features/Common/MetaGameStatesFeature/MenuClass.h"

#include "Engine/ItemTree.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/SharedServices/Settings.h"
#include <QQuickWindow>

void MenuClass::Awake()
{
    if (window())
        for (auto* panel : ItemsInside<MyCustomPanel>(window()->contentItem())) {
            const auto opensFromFooter = panel->Layer == MyCustomPanel::Layers::Pages;
            if (opensFromFooter)
                FooterPanels.append(panel);
        }
    for (auto* panel : FooterPanels) {
        panel->ClickBlackImageToClose = true;
        // The signal arrives before the page counts as up. Each page needs a non-empty
        // `objectName`, because an empty one means "close everything" to `OnFooterPanelClicked`.
        connect(panel, &MyCustomPanel::actionBeforeOpen, this, [this, panel] { OnFooterPanelClicked(panel->objectName()); });
        connect(panel, &MyCustomPanel::isUpChanged, this, &MenuClass::isAtHomeChanged);
    }
}

void MenuClass::Start()
{
    const auto turnOffItems = [this] {
        for (auto* item : ItemsToTurnOffOnStart)
            if (auto* panel = qobject_cast<MyCustomPanel*>(item))
                panel->ClosePanel();
            else
                item->setVisible(false);
    };
    GameController::DoActionWithDelay(0.5f, turnOffItems);

    Listen<Removed<OnMainMenu>>(core, [this] {
        ShowItems(ItemsToTurnOffOnMenuRemoved, false);
        if (core.Is<SettingSpecialParticles>())
            ShowItems(ItemsToTurnOnOnMenuRemoved, true);
    });
}

void MenuClass::OnActivated()
{
    core.Set<OnMainMenu>();
    Animation();
    ShowItems(ItemsToTurnOffOnMenuRemoved, true);
    ShowItems(ItemsToTurnOnOnMenuRemoved, false);
}

void MenuClass::OnDeactivated()
{
    core.Set<OnMainMenu>(false);
    OnFooterPanelClicked({});
    // Returns the bars to the menu's own parent, where the next opening animation expects them.
    OnAnimationStart();
}

void MenuClass::OnFooterPanelClicked(const QString& panelName)
{
    const auto isAnotherOpening = !panelName.isEmpty();
    for (auto* panel : FooterPanels) {
        // The named page is skipped even if it is already up, so opening it again doesn't close
        // it.
        if (!panel->IsUp() || panel->objectName() == panelName)
            continue;
        if (isAnotherOpening)
            panel->ClosePanelBeneathAnother();
        else
            panel->ClosePanel();
    }
}

bool MenuClass::IsAtHome() const
{
    return std::ranges::none_of(FooterPanels, &MyCustomPanel::IsUp);
}

void MenuClass::Animation()
{
    // Until the loading scene is over, neither the bars move nor the signal is emitted.
    if (!AnimationAllowed)
        return;
    OnAnimationStart();
    emit openingAnimation();
}

void MenuClass::OnAnimationStart()
{
    if (!AnimationAllowed)
        return;
    MoveBarsTo(HeaderAndFoooterMenuParent);
    ShowItems({HeaderAndFoooterAlwaysOnTopParent}, false);
}

void MenuClass::OnAnimationFinished()
{
    ShowItems({HeaderAndFoooterAlwaysOnTopParent}, true);
    MoveBarsTo(HeaderAndFoooterAlwaysOnTopParent);
}

void MenuClass::CreateOnMenuAnimationFinished()
{
    core.Set<MenuAnimationFinished>();
}

void MenuClass::MoveBarsTo(QQuickItem* parent)
{
    // The old and the new parent both fill the screen, so the bars keep their positions.
    for (auto* bar : {Header, Footer})
        if (bar && parent)
            bar->setParentItem(parent);
}
