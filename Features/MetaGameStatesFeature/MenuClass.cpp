#include "Features/MetaGameStatesFeature/MenuClass.h"

#include "Engine/Placement.h"
#include "Features/MetaGameStatesFeature/Components.h"
#include "Features/SettingsFeature/Components.h"

static void Show(const QList<QQuickItem*>& items, bool isShown)
{
    for (auto* item : items)
        if (item)
            item->setVisible(isShown);
}

void MenuClass::Start()
{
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
