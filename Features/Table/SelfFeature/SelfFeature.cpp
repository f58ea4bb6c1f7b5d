#include "Engine/Random.h"
#include "Features/AllFeature.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GameModes/Components.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Table/SelfFeature/Components.h"
#include "Features/Table/StartGameFeature/Components.h"

/// Chooses the local player's seat for a match against the computer. For a match against a person, the seat is set during matchmaking.
static void CreateSelfWithStartGameSystem()
{
    if (GameModes::CurrentMode() == GameMode::OfflineMatch)
        game.Replace<Self>(GameController::instance().TestyStart ? 1 : Random::Int(1, 2));
    else if (core.Is<OnlineMatchVsBot>())
        game.Replace<Self>(1);
}

struct SelfFeature : Feature {
    SelfFeature() : Feature("SelfFeature") { React<Added<StartGame>, CreateSelfWithStartGameSystem>(); }
};

static const AllFeature::Registration<SelfFeature> registration;
