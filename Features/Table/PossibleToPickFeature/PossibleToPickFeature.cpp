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

/// Returns whether the computer can capture with this card. Checks the list of possible moves that the computer created before the drop.
static bool CanComputerCaptureWith(GameEntity dropped)
{
    const auto isLegalCapture = [&](GameEntity move) {
        const auto& action = move.Get<CassinoBotAction>();
        return action.DropCard == dropped && !action.CollectedCardsList.empty() && !move.Is<WrongCassinoAction>();
    };
    const auto canPick = std::ranges::any_of(game.All<CassinoBotAction>(), isLegalCapture);
    DebugService::LogError(QString("PossibleToPick_5") + (canPick ? "True" : "False"));
    return canPick;
}

static void CreateOrRemovePossibleToPickWithDropSystem(GameEntity dropped)
{
    const auto seat = game.Holder<Turn>();
    if (GameModes::CurrentGame() != TypeOfGame::Cassino)
        game.Set<PossibleToPick>(LegalPicks::CanCapture(dropped));
    else if (seat)
        game.Set<PossibleToPick>(seat.Has<Bot>() ? CanComputerCaptureWith(dropped) : LegalPicks::CanCaptureOrBuild(dropped));
}

/// Determines after each drop whether the card can capture anything or be used in a build. Only runs in matches against the computer.
struct PossibleToPickFeature : Feature {
    PossibleToPickFeature() : Feature("PossibleToPickFeature") { React<Added<DroppedCard>, CreateOrRemovePossibleToPickWithDropSystem>(); }
};

static const AllFeature::Registration<PossibleToPickFeature> registration;
