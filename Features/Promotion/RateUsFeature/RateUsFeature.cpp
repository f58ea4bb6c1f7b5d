/*
 * Decides when to ask for a rating, and remembers that the player has given one. The flag
 * `PlayerAlreadyRateUs` is loaded from the preferences at the start, and saved there as soon as it
 * is added to `core`. A change of `OnlineGameWon` may create a `ShowRateUs` request.
 */
#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Progress/StatisticFeature/Components.h"
#include "Features/Promotion/RateUsFeature/Components.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"

static void LoadRateUsSystem()
{
    core.Set<PlayerAlreadyRateUs>(Preferences::Has(PrefsKeys::GetAlreadyRatedKey));
}

static void SaveRateUsSystem()
{
    Preferences::Set(PrefsKeys::GetAlreadyRatedKey, 1);
}

static void AskForRatingSystem(CoreEntity statistic)
{
    constexpr int winsToLikeTheGame = 10;
    constexpr auto askedKey = "AskedToRate";
    // `OnlineGameWon` also changes when the stored wins are loaded, but only a new win is a reason to ask.
    const auto hasJustWon = game.Count<Winner>() > 0;
    const auto mayLikeTheGame = statistic.Get<OnlineGameWon>().value >= winsToLikeTheGame;
    const auto wasAsked = core.Is<PlayerAlreadyRateUs>() || Preferences::Has(askedKey);
    if (!hasJustWon || !mayLikeTheGame || wasAsked)
        return;
    // Stored before the request is made, so the player is asked automatically at most once, even
    // if they close the window without rating.
    Preferences::Set(askedKey, 1);
    core.Create<ShowRateUs>();
}

struct RateUsFeature : Feature {
    RateUsFeature() : Feature("RateUsFeature")
    {
        AtStart<LoadRateUsSystem>();
        React<Added<PlayerAlreadyRateUs>, SaveRateUsSystem>();
        React<Added<OnlineGameWon>, AskForRatingSystem>();
    }
};

static const AllFeature::Registration<RateUsFeature> registration;
