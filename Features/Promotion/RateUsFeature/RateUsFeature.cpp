#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Promotion/RateUsFeature/Components.h"

static void LoadRateUsSystem()
{
    core.Set<PlayerAlreadyRateUs>(Preferences::Has(PrefsKeys::GetAlreadyRatedKey));
}

static void SaveRateUsSystem()
{
    Preferences::Set(PrefsKeys::GetAlreadyRatedKey, 1);
}

/// Remembers that the player has rated the game.
struct RateUsFeature : Feature {
    RateUsFeature() : Feature("RateUsFeature")
    {
        AtStart<LoadRateUsSystem>();
        React<Added<PlayerAlreadyRateUs>, SaveRateUsSystem>();
    }
};

static const AllFeature::Place<RateUsFeature> place;
