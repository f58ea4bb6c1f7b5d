/*
 * Creates the two seats when a match starts, connects each to its view and gives the computer its
 * seat. A seat is an entity with `Player` and one of the marks `Player1` and `Player2`, through
 * which `Seats::SeatOf` finds it. The arrival of `Player1` also triggers the reset of the round's
 * tallies, and its presence tells the rest of the application that a match is on.
 */
#include "Features/AllFeature.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/MetaGameStatesFeature/Busy.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"
#include "Features/Table/IngameScoringFeature/Tallies.h"
#include "Features/Table/PlayersFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/StartGameFeature/Components.h"
#include "Features/Table/TableServices/InstantiateService.h"

/// Adds `Player1` or `Player2` to a new seat, and removes the component from any earlier seat, because only one entity may have it.
template <class Mark>
static void MoveMarkTo(GameEntity seat)
{
    game.Holder<Mark>().template Remove<Mark>();
    seat.Add<Mark>();
}

static void CreateSeat(int playerId, const QString& logPrefix)
{
    // Looked up before the mark moves, since afterwards `SeatOf` returns the new seat. The former
    // seat is needed only for the log message. It loses its mark here, but isn't destroyed.
    const auto formerSeat = Seats::SeatOf(playerId);
    const auto seat = game.Create<Player>(playerId);
    InstantiateService::instance().BindPlayerView(seat);
    if (formerSeat)
        DebugService::LogError(QString("%1, Already have a player %2 somehow, taking it off").arg(logPrefix).arg(playerId));
    if (playerId == 1)
        MoveMarkTo<Player1>(seat);
    else
        MoveMarkTo<Player2>(seat);
}

// Against the computer or without a room, both seats are created directly. Otherwise each player
// in the room brings their own seat number, so both devices agree on who sits where.
static void CreatePlayersAndAddListenersWithGameStartSystem()
{
    // Create both seats even if the connection is lost at the start, so that one of the players can be declared the winner.
    const auto* room = VelloranMirror::CurrentRoom();
    const auto isConnectionLost = !room;
    if (GameModes::IsOfflineOrBot() || isConnectionLost) {
        CreateSeat(1, "case 1");
        CreateSeat(2, "case 1");
        return;
    }
    for (const auto& player : room->playersInRoom) {
        // A missing or unreadable number becomes 0 and ends in the error branch below, without a
        // seat.
        const auto playerId = player.customProperties["id"].toInt();
        if (playerId == 1 || playerId == 2)
            CreateSeat(playerId, "case2");
        else
            DebugService::LogError("a player of the room has no seat: " + player.uniqueId);
    }
}

// Finds the seats through their marks, so `CreatePlayersAndAddListenersWithGameStartSystem` must
// have run for this match.
static void AddBotSystem()
{
    if (!GameModes::IsOfflineOrBot())
        return;
    Seats::SeatOf(Seats::OtherId(Seats::LocalId())).Replace<Bot>();
    // With `AutoPlay`, the local seat is marked as well, and the computer plays both sides.
    if (GameController::instance().AutoPlay)
        Seats::SeatOf(Seats::LocalId()).Replace<Bot>();
}

struct PlayersFeature : Feature {
    PlayersFeature() : Feature("PlayersFeature")
    {
        React<Added<StartGame>, CreatePlayersAndAddListenersWithGameStartSystem>();
        // Tied to the seat and not to `StartGame`, because `ResetRound` needs the marks to find
        // the seats.
        React<Added<Player1>, Tallies::ResetRound>();
        React<Added<StartGame>, AddBotSystem>();
    }
};

static const AllFeature::Registration<PlayersFeature> registration;
// Checks seat 1 on behalf of both, and is evaluated through a function so that it follows the
// current state.
static const Busy match(Busy::Match, [] { return game.Has<Player1>(); });
