/*
 * Tracks panels in an open and a closed list, and dims what lies behind a panel with one shared
 * black image.
 */
#include "Features/MyCustomScripts/PanelsManager.h"

#include "Engine/Tween.h"

void PanelsManager::CountAsOpen(MyCustomPanel* panel)
{
    // Removing the panel first keeps it in one list at most, and only once. A reopened panel moves
    // to the end.
    Forget(panel);
    OpenPanels.append(panel);
}

void PanelsManager::CountAsClosed(MyCustomPanel* panel)
{
    Forget(panel);
    ClosedPanels.append(panel);
}

void PanelsManager::Forget(MyCustomPanel* panel)
{
    OpenPanels.removeAll(panel);
    ClosedPanels.removeAll(panel);
}

void PanelsManager::DimBehind(MyCustomPanel* panel)
{
    // A hidden image fades in from 0, while a visible one goes on from its current opacity.
    if (!SharedBlackImage->isVisible())
        SharedBlackImage->setOpacity(0);
    // Must come before stackBefore, which works only between siblings.
    SharedBlackImage->setParentItem(panel->parentItem());
    SharedBlackImage->stackBefore(panel);
    SharedBlackImage->setVisible(true);
    Tween::Fade(SharedBlackImage, panel->BlackImageTransparency, panel->OpenTime / 2);
}

void PanelsManager::ClearDimming(const MyCustomPanel* panel)
{
    if (SharedBlackImage)
        Tween::Fade(SharedBlackImage, 0, panel->CloseTime / 2, [this] { SharedBlackImage->setVisible(false); });
}
