/*
 * Clears what the previous match left behind when the player starts an online match, so that the
 * new one begins without old players, rounds or opponent data. One reset covers the match itself
 * and can be called on its own. The click on start adds to it the removal of `Self`, the last
 * opponent and a pending win by timeout.
 */
#include "Features/Online/OnlineBakhiehFeature/OnlineBakhiehFeature.h"

#include "Features/AllFeature.h"
#include "Features/Bots/OpponentMetaDataFeature/Components.h"
#include "Features/Common/DestroyFeature/Components.h"
#include "Features/Common/GameModes/Components.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Profile/BadgesFeature/Components.h"
#include "Features/Table/GameModesFeature/TablesSevice.h"
#include "Features/Table/PlayersFeature/Components.h"
#include "Features/Table/RoundAndHandFeature/Components.h"
#include "Features/Table/SelfFeature/Components.h"

static const AllFeature::Registration<OnlineBakhiehFeature> registration;

void RemovePossibleComponentsThatAreBuggedWithStartNewTournamentGameSystem()
{
    const auto isOfflineTableStillSelected = GameModes::CurrentMode() == GameMode::OfflineMatch;
    // Only an offline table is replaced. Any other selected table is kept.
    if (isOfflineTableStillSelected)
        core.Replace<CurrentTable>(TablesSevice::instance().DefaultTable());
    core.Destroy<PlayerDisconnected>();
    core.Destroy<OnlineMatchVsBot>();
    core.Destroy<Server>();
    core.Destroy<Client>();
    game.Destroy<Player1>();
    game.Destroy<Player2>();
    // In a match run by the room server, `MirrorOnlineFeature` sets both round components again
    // from the room's properties.
    game.Destroy<CurrentRound>();
    game.Destroy<CurrentRoundHand>();
}

static void RemoveLastOpponent()
{
    core.Destroy<OpponentMetaData>();
    const auto destroyInNextFrame = [](CoreEntity entity) { entity.Set<Destroyed>(); };
    for (const auto badge : core.All<Badge>())
        if (badge.Get<Badge>().Owner == BadgeOwner::Opponent)
            destroyInNextFrame(badge);
    for (const auto message : core.All<OnlineMessageReceived>())
        message.Destroy();
}

static void RemovePossibleComponentsThatAreBuggedWithOnOnlineMatchStartClickedSystem()
{
    game.Destroy<Self>();
    RemovePossibleComponentsThatAreBuggedWithStartNewTournamentGameSystem();
    RemoveLastOpponent();
    // `ForceDcFeature` answers this component by awarding the player the win, so it mustn't reach
    // the new match.
    core.Destroy<RoomDestroyedFromExtraTimerSection>();
}

OnlineBakhiehFeature::OnlineBakhiehFeature() : Feature("OnlineBakhiehFeature")
{
    React<Added<OnOnlineMatchStartClicked>, RemovePossibleComponentsThatAreBuggedWithOnOnlineMatchStartClickedSystem>();
}
