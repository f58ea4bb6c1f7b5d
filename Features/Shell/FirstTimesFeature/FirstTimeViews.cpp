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

bool FirstTimeViews::IsAwaited()
{
    return !core.Has<FirstTimeStep>() && Preferences::Int(FirstTimeStep::Key) < FirstTimeStep::Done;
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
    emit changed();
}

bool FirstTimeViews::IsAtOneSetTable()
{
    return GameModes::IsInOnlineMatch() && GameModes::CurrentTraits().WinningTotal == 0;
}

/// The introduction teaches the program's own game.
static bool WasIntroducedTo(TypeOfGame gameType)
{
    return gameType == static_cast<TypeOfGame>(GameController::instance()._BuildType);
}

void FirstTimeViews::ShowRidadWarning()
{
    GameController::DoActionWithDelay(0.3f, [this] {
        if (GameModes::CurrentGame() == TypeOfGame::Ridad && !WasIntroducedTo(TypeOfGame::Ridad) && RidadWarningPanel)
            RidadWarningPanel->OpenPanel();
    });
}

static QString KnowledgeKey()
{
    return "Knows" + GameModes::GameNames[static_cast<int>(GameModes::CurrentGame())];
}

void FirstTimeViews::NoteRules()
{
    Preferences::Set(KnowledgeKey(), "True");
}

void FirstTimeViews::ShowNewRules()
{
    const auto chosen = GameModes::CurrentGame();
    // He may have turned back to a game that he knows before the menu was free.
    if (chosen == TypeOfGame::Ridad || WasIntroducedTo(chosen) || Preferences::Has(KnowledgeKey()))
        Windows::Close("rules");
    else
        Windows::OpenWhenMenuIsFree("rules");
}
