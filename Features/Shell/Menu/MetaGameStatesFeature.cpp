#include "Features/AllFeature.h"
#include "Features/Chat/ChatRoomFeature/Components.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/StartGameFeature/Components.h"

static void CreateOnMainMenuInitializeSystem()
{
    GameController::DoActionWithDelay(0.5f, [] { core.Set<OnMainMenu>(); });
}

static void CreateOnScoringSectionStateWithScoreScreensSystem()
{
    core.Set<OnScoringSectionState>();
}

static void RemoveOnScoringSectionStateWithScoreScreensSystem()
{
    core.Set<OnScoringSectionState>(false);
}

static bool HasNoScoreScreen(GameEntity entity)
{
    return !entity.Is<OnGameFinishScoreScreen>() && !entity.Is<OnRoundFinishScoreScreen>();
}

static void RemoveOnScoringSectionStateWithOnMenuSystem()
{
    core.Set<OnScoringSectionState>(false);
}

static void CreateWhatIsPlayerBrowsingWithStartGameSystem()
{
    GameController::DoActionWithDelay(0.5f, [] {
        if (GameModes::CurrentMode())
            core.Replace<WhatIsPlayerDoing>(GameModes::CurrentTraits().Page);
    });
}

static void CreateWhatIsPlayerBrowsingInitializeSystem()
{
    core.Replace<WhatIsPlayerDoing>(GamePagesToBrows::MainMenu);
}

static void CreateWhatIsPlayerBrowsingWithOnMenuSystem()
{
    core.Replace<WhatIsPlayerDoing>(GamePagesToBrows::MainMenu);
}

/// Updates the player's activity, which friends can see, when the public chat room opens or closes in the menu. Opening the room sets the
/// activity to `PublicChatRoom`. Closing the room sets it to `MainMenu`, unless the activity has changed in the meantime.
static void CreateWhatIsPlayerBrowsingWithOnPublicChatSystem()
{
    const auto isInRoom = core.Is<OnPublicChatRoomPanel>();
    const auto isShownThere = core.Get<WhatIsPlayerDoing>().BrowsingPage == GamePagesToBrows::PublicChatRoom;
    if (core.Is<OnMainMenu>() && (isInRoom || isShownThere))
        core.Replace<WhatIsPlayerDoing>(isInRoom ? GamePagesToBrows::PublicChatRoom : GamePagesToBrows::MainMenu);
}

/// Updates `OnScoringSectionState` and `WhatIsPlayerDoing`. Also sets `OnMainMenu` shortly after startup, unless the menu has already done
/// so.
struct MetaGameStatesFeature : Feature {
    MetaGameStatesFeature() : Feature("MetaGameStatesFeature")
    {
        constexpr Unfiltered evenIfClosedAlready{};
        AtStart<CreateOnMainMenuInitializeSystem>();
        React<Added<OnGameFinishScoreScreen, OnRoundFinishScoreScreen>, CreateOnScoringSectionStateWithScoreScreensSystem>(
            evenIfClosedAlready);
        React<Removed<OnGameFinishScoreScreen, OnRoundFinishScoreScreen>, RemoveOnScoringSectionStateWithScoreScreensSystem>(
            HasNoScoreScreen);
        React<Added<OnMainMenu>, RemoveOnScoringSectionStateWithOnMenuSystem>();
        React<Added<StartGame>, CreateWhatIsPlayerBrowsingWithStartGameSystem>();
        AtStart<CreateWhatIsPlayerBrowsingInitializeSystem>();
        React<Added<OnMainMenu>, CreateWhatIsPlayerBrowsingWithOnMenuSystem>();
        React<Changed<OnPublicChatRoomPanel>, CreateWhatIsPlayerBrowsingWithOnPublicChatSystem>();
    }
};

static const AllFeature::Registration<MetaGameStatesFeature> registration;
