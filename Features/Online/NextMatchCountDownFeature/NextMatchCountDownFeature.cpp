#include "Features/AllFeature.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/TimerFeature/Components.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/RoundAndHandFeature/Components.h"

static void CreateNextMatchCountDownWithRoundFinishSystem()
{
    const auto mode = GameModes::CurrentMode();
    if ((mode == GameMode::OnlineStandardMatch || mode == GameMode::FriendsStandardMatch) && game.Count<Winner>() == 0)
        game.Replace<NextMatchCountdown>().Replace<DecreasingTimer>(NextMatchCountdown::Length);
}

static void RemoveNextMatchCountdownAndStartNextMatchWithTimerSystem(GameEntity countdown)
{
    countdown.Destroy();
    GameController::DoActionWithDelay(0.1f, [] {
        if (game.Count<Winner>() == 0)
            core.Create<OnNextRoundClicked>();
    });
}

static void RemoveNextMatchCountdownSystem()
{
    game.Destroy<NextMatchCountdown>();
}

/// Counts down to the next round in the modes `OnlineStandardMatch` and `FriendsStandardMatch`. Then closes the score screen, and starts
/// the round unless the room server does so.
struct NextMatchCountDownFeature : Feature {
    NextMatchCountDownFeature() : Feature("NextMatchCountDownFeature")
    {
        React<Added<RoundFinish>, CreateNextMatchCountDownWithRoundFinishSystem>();
        React<Added<DecreasingTimer>, RemoveNextMatchCountdownAndStartNextMatchWithTimerSystem>(Expired<NextMatchCountdown>);
        // If a player leaves, the match has a `Winner` but no `GameFinish`.
        React<Added<GameFinish, Winner>, RemoveNextMatchCountdownSystem>();
    }
};

static const AllFeature::Registration<NextMatchCountDownFeature> registration;
