#include "Features/Shell/FirstTimesFeature/FirstTimeViews.h"

#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Shell/FirstTimesFeature/Components.h"

void FirstTimeViews::Start()
{
    Listen<Added<FirstTimeStep>>(core, [this](CoreEntity step) { OnFirstTimeStep(step.Get<FirstTimeStep>().step); });
}

void FirstTimeViews::OnStepsClicked(int goingToPanelId)
{
    core.Replace<FirstTimeStep>(goingToPanelId);
}

void FirstTimeViews::OnFirstTimeStep(int step)
{
    auto* shown = Panels.value(step == 1 ? 2 : step);
    for (auto* panel : Panels)
        if (panel != shown && panel->isVisible())
            panel->ClosePanel();
    if (shown)
        shown->OpenPanel();
}

void FirstTimeViews::ShowRidadWarning()
{
    GameController::DoActionWithDelay(0.3f, [this] {
        if (GameModes::CurrentGame() == TypeOfGame::Ridad && RidadWarningPanel)
            RidadWarningPanel->OpenPanel();
    });
}
