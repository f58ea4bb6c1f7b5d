#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Progress/StatisticFeature/Components.h"
#include "Features/Promotion/RateUsFeature/Components.h"

static void LoadRateUsSystem()
{
    core.Set<PlayerAlreadyRateUs>(Preferences::Has(PrefsKeys::GetAlreadyRatedKey));
}

static void SaveRateUsSystem()
{
    Preferences::Set(PrefsKeys::GetAlreadyRatedKey, 1);
}

/// Asks for a rating once, when the player is back from his tenth win online.
static void AskForRatingSystem()
{
    constexpr int winsToLikeTheGame = 10;
    constexpr auto askedKey = "AskedToRate";
    const auto wins = ValueOf<OnlineGameWon>(core.Holder<Statistic>());
    if (wins < winsToLikeTheGame || core.Is<PlayerAlreadyRateUs>() || Preferences::Has(askedKey))
        return;
    Preferences::Set(askedKey, 1);
    core.Create<ShowRateUs>();
}

/// Asks the player to rate the game, and remembers that he has.
struct RateUsFeature : Feature {
    RateUsFeature() : Feature("RateUsFeature")
    {
        AtStart<LoadRateUsSystem>();
        React<Added<PlayerAlreadyRateUs>, SaveRateUsSystem>();
        React<Added<OnMainMenu>, AskForRatingSystem>();
    }
};

static const AllFeature::Place<RateUsFeature> place;
