#include "Features/AllFeature.h"
#include "Features/Bots/CassinoBotActionFeature/Components.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Table/DroppingFeature/Components.h"
#include "Features/Table/PlayersFeature/Components.h"
#include "Features/Table/PossibleToPickFeature/Components.h"
#include "Features/Table/PossibleToPickFeature/LegalPicks.h"
#include "Features/Table/TurnFeature/Components.h"

#include <algorithm>

/// Whether the computer takes something with its dropped card: it has listed its moves before the drop.
static bool IsCaptureOfComputer(GameEntity dropped)
{
    const auto takesWithIt = [&](GameEntity move) {
        const auto& action = move.Get<CassinoBotAction>();
        return action.DropCard == dropped && !action.CollectedCardsList.empty() && !move.Is<WrongCassinoAction>();
    };
    const auto canPick = std::ranges::any_of(game.All<CassinoBotAction>(), takesWithIt);
    DebugService::LogError(QString("PossibleToPick_5") + (canPick ? "True" : "False"));
    return canPick;
}

static void CreateOrRemovePossibleToPickWithDropSystem(GameEntity dropped)
{
    const auto seat = game.Holder<Turn>();
    if (GameModes::CurrentGame() != TypeOfGame::Cassino)
        game.Set<PossibleToPick>(LegalPicks::CanCapture(dropped));
    else if (seat)
        game.Set<PossibleToPick>(seat.Has<Bot>() ? IsCaptureOfComputer(dropped) : LegalPicks::CanCaptureOrBuild(dropped));
}

/// Says of each dropped card whether it can take anything.
struct PossibleToPickFeature : Feature {
    PossibleToPickFeature() : Feature("PossibleToPickFeature") { React<Added<DroppedCard>, CreateOrRemovePossibleToPickWithDropSystem>(); }
};

static const AllFeature::Registration<PossibleToPickFeature> registration;
