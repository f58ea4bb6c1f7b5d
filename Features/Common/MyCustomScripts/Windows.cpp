#include "Features/Common/MyCustomScripts/Windows.h"

#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Online/OnlineFeatures/Components.h"

static MyCustomPanel* WindowCalled(const QString& name)
{
    if (!PanelsManager::Exists() || !PanelsManager::instance().window())
        return nullptr;
    for (auto* panel : PanelsManager::instance().OpenPanels + PanelsManager::instance().ClosedPanels)
        if (panel->objectName() == name)
            return panel;
    Ecs::OnFault("there is no window called " + name.toStdString());
    return nullptr;
}

void Windows::Open(const QString& name)
{
    if (auto* panel = WindowCalled(name); panel && !panel->IsUp())
        panel->OpenPanel();
}

void Windows::Close(const QString& name)
{
    if (auto* panel = WindowCalled(name); panel && panel->IsUp())
        panel->ClosePanel();
}

void Windows::CloseAll()
{
    if (!PanelsManager::Exists())
        return;
    for (auto* panel : QList(PanelsManager::instance().OpenPanels))
        if (panel->IsUp() && panel->ClickBlackImageToClose)
            panel->ClosePanel();
}

bool Windows::IsMenuFree()
{
    const auto covers = [](const MyCustomPanel* panel) { return panel->IsUp() && panel->Floor != MyCustomPanel::Floors::Own; };
    return core.Is<OnMainMenu>() && !core.Has<OpponentWanted>()
        && (!PanelsManager::Exists() || std::ranges::none_of(PanelsManager::instance().OpenPanels, covers));
}
