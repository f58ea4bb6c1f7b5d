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

static void CreateOrRemovePossibleToPickWithDropSystem(GameEntity dropped)
{
    if (GameModes::CurrentGame() != TypeOfGame::Cassino)
        game.Set<PossibleToPick>(LegalPicks::CanCapture(dropped));
}

static void CreateOrRemoveCassinoPossibleToPickWithDropSystem(GameEntity dropped)
{
    const auto seat = game.Holder<Turn>();
    if (GameModes::CurrentGame() == TypeOfGame::Cassino && seat && !seat.Has<Bot>())
        game.Set<PossibleToPick>(LegalPicks::CanCaptureOrBuild(dropped));
}

/// The computer has listed its moves before it drops.
static void CreateOrRemoveCassinoPossibleToPickWithDropSystemNewTest(GameEntity dropped)
{
    if (GameModes::CurrentGame() != TypeOfGame::Cassino || !game.Holder<Turn>().Has<Bot>())
        return;
    const auto canPick = std::ranges::any_of(game.All<CassinoBotAction>(), [&](GameEntity move) {
        const auto& action = move.Get<CassinoBotAction>();
        return action.DropCard == dropped && !action.CollectedCardsList.empty() && !move.Is<WrongCassinoAction>();
    });
    game.Set<PossibleToPick>(canPick);
    DebugService::LogError(QString("PossibleToPick_5") + (canPick ? "True" : "False"));
}

/// Says of each dropped card whether it can take anything.
struct PossibleToPickFeature : Feature {
    PossibleToPickFeature() : Feature("PossibleToPickFeature")
    {
        React<Added<DroppedCard>, CreateOrRemovePossibleToPickWithDropSystem>();
        React<Added<DroppedCard>, CreateOrRemoveCassinoPossibleToPickWithDropSystem>();
        React<Added<DroppedCard>, CreateOrRemoveCassinoPossibleToPickWithDropSystemNewTest>();
    }
};

static const AllFeature::Place<PossibleToPickFeature> place;
