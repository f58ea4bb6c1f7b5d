/*
 * Turns room and pause events into PlayerDisconnected, and keeps SafeToLeave, which tells whether
 * the player can go without harm to a match. The flag is set at the start, when there is a winner
 * and on the main menu. It is removed when an opponent or a bot match arrives, when the game
 * starts and when the menu is left.
 */
#include "Features/AllFeature.h"
#include "Features/Common/GameModes/Components.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Online/PhotonCallBacksFeature/Components.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/StartGameFeature/Components.h"

static void CreateSafeToLeaveSystem()
{
    core.Set<SafeToLeave>();
}

static void RemoveSafeToLeaveSystem()
{
    core.Destroy<SafeToLeave>();
}

static void CreatePlayerDisconnectedSystem(CoreEntity departure)
{
    // While an opponent is still being sought, there is no match to drop out of, and an offline
    // match has no one to lose.
    const auto isSearching = core.Is<OpponentWanted>();
    if (isSearching || GameModes::CurrentMode() == GameMode::OfflineMatch)
        return;
    // In a match against the computer, room events say nothing about the players. Only
    // GamePausedOnVsBotMatch counts as a disconnect there.
    const auto hasLeftRoomForComputer = core.Is<OnlineMatchVsBot>() && !departure.Is<GamePausedOnVsBotMatch>();
    if (hasLeftRoomForComputer)
        return;
    // Of the three events that lead here, only OnPlayerLeftRoom concerns the opponent. OnLeftRoom
    // and GamePausedOnVsBotMatch both stand for the local player.
    const auto hasOpponentLeft = departure.Has<OnPlayerLeftRoom>();
    core.Replace<PlayerDisconnected>(hasOpponentLeft ? DisconnectingPlayerType::Opponent : DisconnectingPlayerType::Self);
}

static void CreateOrRemoveSafeToLeaveWithOnMainMenuAddedOrRemovedSystem()
{
    // Serves both directions: the flag is set on entering the menu and cleared on leaving it.
    core.Set<SafeToLeave>(core.Is<OnMainMenu>());
}

/// Records which player has left an online match, and updates `SafeToLeave`.
struct DisconnectFeature : Feature {
    DisconnectFeature() : Feature("DisconnectFeature")
    {
        AtStart<CreateSafeToLeaveSystem>();
        React<Added<Winner>, CreateSafeToLeaveSystem>();
        React<Added<OnlineMatchVsBot, OnPlayerEnteredRoom>, RemoveSafeToLeaveSystem>();
        React<Added<StartGame>, RemoveSafeToLeaveSystem>();
        React<Added<OnPlayerLeftRoom, OnLeftRoom, GamePausedOnVsBotMatch>, CreatePlayerDisconnectedSystem>();
        React<Changed<OnMainMenu>, CreateOrRemoveSafeToLeaveWithOnMainMenuAddedOrRemovedSystem>();
    }
};

static const AllFeature::Registration<DisconnectFeature> registration;
