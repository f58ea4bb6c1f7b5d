#include "Features/AllFeature.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Table/PlayersFeature/Components.h"
#include "Features/Table/RoundAndHandFeature/Components.h"
#include "Features/Table/StartGameFeature/Components.h"

static void StartUnlessPlaying()
{
    if (game.Count<Player>() == 0)
        game.Create<StartGame>();
}

static void CreateStartGameWithStartGameClickedSystem()
{
    StartUnlessPlaying();
}

static void CreateStartGameWithStartGameFromOnlineMatchmakingSectionSystem(const std::vector<CoreEntity>& requests)
{
    for (const auto request : requests)
        request.Destroy();
    StartUnlessPlaying();
}

static void CreateRequireComponentsWithStartGameSystem()
{
    DebugService::LogError("offline check fellow: creating deck");
    game.Create<CreateDeck>();
}

/// Turns every way of starting a match into one.
struct StartGameFeature : Feature {
    StartGameFeature() : Feature("StartGameFeature")
    {
        React<Added<OnStartOfflineGameClicked>, CreateStartGameWithStartGameClickedSystem>();
        React<Added<StartGameFromOnlineMatchmakingSection>, CreateStartGameWithStartGameFromOnlineMatchmakingSectionSystem>();
        // Unfiltered, as the request for the next round has been destroyed earlier in the frame.
        React<Added<StartGame, StartNextRound>, CreateRequireComponentsWithStartGameSystem>(Unfiltered{});
    }
};

static const AllFeature::Registration<StartGameFeature> registration;
