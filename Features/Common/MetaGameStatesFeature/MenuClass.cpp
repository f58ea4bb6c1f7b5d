#include "Features/Common/MetaGameStatesFeature/MenuClass.h"

#include "Engine/ItemTree.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/SharedServices/Settings.h"
#include <QQuickWindow>

void MenuClass::Awake()
{
    if (window())
        for (auto* panel : ItemsInside<MyCustomPanel>(window()->contentItem()))
            if (panel->Layer == MyCustomPanel::Layers::Pages)
                FooterPanels.append(panel);
    for (auto* panel : FooterPanels) {
        panel->ClickBlackImageToClose = true;
        connect(panel, &MyCustomPanel::actionBeforeOpen, this, [this, panel] { OnFooterPanelClicked(panel->objectName()); });
        connect(panel, &MyCustomPanel::isUpChanged, this, &MenuClass::isAtHomeChanged);
    }
}

void MenuClass::Start()
{
    GameController::DoActionWithDelay(0.5f, [this] {
        for (auto* item : ItemsToTurnOffOnStart)
            if (auto* panel = qobject_cast<MyCustomPanel*>(item))
                panel->ClosePanel();
            else
                item->setVisible(false);
    });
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
    OnAnimationStart();
}

void MenuClass::OnFooterPanelClicked(const QString& panelName)
{
    for (auto* panel : FooterPanels)
        if (panel->IsUp() && panel->objectName() != panelName)
            panelName.isEmpty() ? panel->ClosePanel() : panel->ClosePanelBeneathAnother();
}

bool MenuClass::IsAtHome() const
{
    return std::ranges::none_of(FooterPanels, &MyCustomPanel::IsUp);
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
    MoveBars(HeaderAndFoooterMenuParent);
    ShowItems({HeaderAndFoooterAlwaysOnTopParent}, false);
}

void MenuClass::OnAnimationFinished()
{
    ShowItems({HeaderAndFoooterAlwaysOnTopParent}, true);
    MoveBars(HeaderAndFoooterAlwaysOnTopParent);
}

void MenuClass::CreateOnMenuAnimationFinished()
{
    core.Set<MenuAnimationFinished>();
}

void MenuClass::MoveBars(QQuickItem* parent)
{
    // Both parents fill the screen, so the bars keep their places.
    for (auto* bar : {Header, Footer})
        if (bar && parent)
            bar->setParentItem(parent);
}
