#include "Features/Shell/FirstTimesFeature/FirstTimesFeature.h"

#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Shell/FirstTimesFeature/Components.h"

static const AllFeature::Place<FirstTimesFeature> place;

static constexpr auto key = "FirstTimeStep";

static void LoadFirstTimeStepsSystem()
{
    if (!core.Has<FirstTimeStep>())
        core.Replace<FirstTimeStep>(Preferences::Int(key));
}

static void SaveFirstTimeSystem(CoreEntity step)
{
    Preferences::Set(key, step.Get<FirstTimeStep>().step);
}

FirstTimesFeature::FirstTimesFeature() : Feature("FirstTimesFeature")
{
    React<Added<MenuAnimationFinished>, LoadFirstTimeStepsSystem>();
    React<Added<FirstTimeStep>, SaveFirstTimeSystem>();
}
