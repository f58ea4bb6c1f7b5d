#include "Features/Shell/FirstTimesFeature/FirstTimeViews.h"

#include "Engine/Preferences.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Shell/FirstTimesFeature/Components.h"

void FirstTimeViews::Start()
{
    Listen<Added<OnMainMenu>, Removed<OnMainMenu>>(core, [this] { emit tableChanged(); });
    Listen<Added<FirstTimeStep>>(core, [this](CoreEntity step) { OnFirstTimeStep(step.Get<FirstTimeStep>().step); });
}

bool FirstTimeViews::IsAboutToStart()
{
    return !core.Has<FirstTimeStep>() && Preferences::Int(FirstTimeStep::Key) < FirstTimeStep::Done;
}

void FirstTimeViews::OnStepsClicked(int goingToPanelId)
{
    core.Replace<FirstTimeStep>(goingToPanelId);
}

void FirstTimeViews::OnFirstTimeStep(int step)
{
    auto* shown = Panels.value(step);
    for (auto* panel : Panels)
        if (panel != shown && panel->isVisible())
            panel->ClosePanel();
    if (shown)
        shown->OpenPanel();
    emit changed();
}

bool FirstTimeViews::IsAtOneSetTable()
{
    return GameModes::IsInOnlineMatch() && GameModes::CurrentTraits().WinningTotal == 0;
}

/// Returns whether this is the game that the application was built for. The introduction only explains that game.
static bool WasIntroducedTo(TypeOfGame gameType)
{
    return gameType == static_cast<TypeOfGame>(GameController::instance()._BuildType);
}

void FirstTimeViews::ShowRidadWarning()
{
    GameController::DoActionWithDelay(0.3f, [this] {
        const auto isNewToRidad = GameModes::CurrentGame() == TypeOfGame::Ridad && !WasIntroducedTo(TypeOfGame::Ridad);
        if (isNewToRidad && RidadWarningPanel)
            RidadWarningPanel->OpenPanel();
    });
}

static QString RulesSeenKey()
{
    return "Knows" + GameModes::GameNames[static_cast<int>(GameModes::CurrentGame())];
}

void FirstTimeViews::MarkRulesAsSeen()
{
    Preferences::Set(RulesSeenKey(), "True");
}

void FirstTimeViews::ShowUnknownRules()
{
    const auto chosen = GameModes::CurrentGame();
    // The rules window may still be waiting to open for the previously selected game. Cancel this if the window isn't needed for the newly
    // selected game.
    const auto knowsRules = WasIntroducedTo(chosen) || Preferences::Has(RulesSeenKey());
    const auto isExplainedByRidadWarning = chosen == TypeOfGame::Ridad;
    if (knowsRules || isExplainedByRidadWarning)
        Windows::Close("rules");
    else
        Windows::OpenWhenMenuIsFree("rules");
}
