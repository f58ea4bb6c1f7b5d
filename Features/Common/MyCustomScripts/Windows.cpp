#include "Features/Common/MyCustomScripts/Windows.h"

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
