/*
 * Advances the round and hand numbers through a chain of components. `StartGame` or
 * `StartNextRound` creates `StartNewRound`, which sets `CurrentRound`, which in turn sets
 * `CurrentRoundHand` to 1. After that, `StartNewHand` raises the hand number. Requests are
 * destroyed in every mode, but they only change the numbers in matches that are offline or against
 * a bot.
 */
#include "Features/AllFeature.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/RoundAndHandFeature/Components.h"
#include "Features/Table/StartGameFeature/Components.h"

// In matches against a person, the room server counts the rounds and hands, so `StartNewRound` doesn't increase `CurrentRound`.

static void IncreaseCurrentRoundWithStartNewRoundSystem(GameEntity request)
{
    request.Destroy();
    if (!GameModes::IsOfflineOrBot())
        return;
    const auto* round = game.Find<CurrentRound>();
    if (!round)
        DebugService::LogError("offline check fellow: creating currentround1");
    // The first round of a match finds no `CurrentRound` and gets number 1.
    game.Replace<CurrentRound>(round ? round->Value + 1 : 1);
}

// Unlike the other counters, this one doesn't check the mode. The hand returns to 1 whenever
// `CurrentRound` is set, whoever sets it.
static void CreateCurrentRoundHandWithCurrentRoundSystem()
{
    game.Replace<CurrentRoundHand>(1);
}

static void IncreaseRoundHandWithStartNewHandSystem(const std::vector<GameEntity>& requests)
{
    // Several requests in one batch raise the hand only once, for example from 2 to 3. They are
    // removed even if no hand exists yet.
    for (const auto request : requests)
        request.Destroy();
    if (const auto* hand = game.Find<CurrentRoundHand>(); hand && GameModes::IsOfflineOrBot())
        game.Replace<CurrentRoundHand>(hand->Value + 1);
}

static void CreateStartNextRoundWithNextRoundClickedSystem()
{
    // Clicks are ignored unless the round result is showing, so a stray click can't skip a round
    // in progress.
    if (game.Is<OnRoundFinishScoreScreen>())
        game.Create<StartNextRound>();
}

static void CreateStartNewRoundSystem()
{
    game.Create<StartNewRound>();
}

/// Counts the rounds of a match and the hands of a round.
struct RoundAndHandFeature : Feature {
    RoundAndHandFeature() : Feature("RoundAndHandFeature")
    {
        React<Added<StartNewRound>, IncreaseCurrentRoundWithStartNewRoundSystem>();
        React<Added<CurrentRound>, CreateCurrentRoundHandWithCurrentRoundSystem>();
        React<Added<StartNewHand>, IncreaseRoundHandWithStartNewHandSystem>();
        React<Added<OnNextRoundClicked>, CreateStartNextRoundWithNextRoundClickedSystem>();
        React<Added<StartNextRound, StartGame>, CreateStartNewRoundSystem>();
    }
};

static const AllFeature::Registration<RoundAndHandFeature> registration;
