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

/// Creates `StartGame` for both offline and online matches, and requests a deck for each round.
struct StartGameFeature : Feature {
    StartGameFeature() : Feature("StartGameFeature")
    {
        React<Added<OnStartOfflineGameClicked>, CreateStartGameWithStartGameClickedSystem>();
        React<Added<StartGameFromOnlineMatchmakingSection>, CreateStartGameWithStartGameFromOnlineMatchmakingSectionSystem>();
        // Without `Unfiltered`, this system would miss `StartNextRound`, because its entity was destroyed at the end of the last frame.
        React<Added<StartGame, StartNextRound>, CreateRequireComponentsWithStartGameSystem>(Unfiltered{});
    }
};

static const AllFeature::Registration<StartGameFeature> registration;
