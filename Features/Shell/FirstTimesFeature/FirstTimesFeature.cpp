/*
 * Keeps the introduction's step in the preferences: it is loaded once the menu animation has
 * finished, and saved by the reaction to an added `FirstTimeStep`.
 */
#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Common/MetaGameStatesFeature/Busy.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Shell/FirstTimesFeature/Components.h"

static void LoadFirstTimeStepsSystem()
{
    // A step that is already set wins over the stored one, so a later menu animation can't undo
    // progress made in this session.
    if (!core.Has<FirstTimeStep>())
        core.Replace<FirstTimeStep>(Preferences::Int(FirstTimeStep::Key));
}

static void SaveFirstTimeSystem(CoreEntity step)
{
    Preferences::Set(FirstTimeStep::Key, step.Get<FirstTimeStep>().step);
}

/// Loads and saves a new player's progress through the introduction.
struct FirstTimesFeature : Feature {
    FirstTimesFeature() : Feature("FirstTimesFeature")
    {
        React<Added<MenuAnimationFinished>, LoadFirstTimeStepsSystem>();
        React<Added<FirstTimeStep>, SaveFirstTimeSystem>();
    }
};

static const AllFeature::Registration<FirstTimesFeature> registration;
static const Busy introduction(Busy::Introduction, [] { return ValueOf<FirstTimeStep>() < FirstTimeStep::Done; });
