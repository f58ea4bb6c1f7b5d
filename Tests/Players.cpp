/*
 * Plays whole offline matches by stepping frames and marking entities, with no picture drawn.
 * PlayMatch starts a game, then alternates one frame with one call of `act` until a Winner exists
 * or the time is up. The functions that can serve as `act` differ in who plays the local seat:
 * LeaveToComputer puts a Bot there, TapAsLocal taps for it, and TapAtRandom removes both bots,
 * moves the local seat to whoever is in turn and then relies on TapAsLocal.
 */
#include "Tests/Players.h"

#include "Engine/Frame.h"
#include "Engine/Random.h"
#include "Features/CardsFeature/Cards.h"
#include "Features/CollectFeature/Components.h"
#include "Features/DroppingFeature/Components.h"
#include "Features/GameModesFeature/GameModes.h"
#include "Features/MetaGameStatesFeature/Components.h"
#include "Features/PlayersFeature/Components.h"
#include "Features/PlayersFeature/Seats.h"
#include "Features/PossibleToDropFeature/Components.h"
#include "Features/PossibleToPickFeature/Components.h"
#include "Features/RoundAndGameFinishFeature/Components.h"
#include "Features/RoundAndHandFeature/Components.h"
#include "Features/SelfFeature/Components.h"
#include "Features/StartGameFeature/Components.h"
#include "Features/TurnFeature/Components.h"

static bool TapOneOf(const std::vector<GameEntity>& cards)
{
    if (cards.empty())
        return false;
    Random::Pick(cards).Set<Clicked>();
    return true;
}

/// Whoever can collect does.
static bool PressCassinoButton()
{
    if (GameModes::CurrentGame() != TypeOfGame::Cassino)
        return false;
    // Collecting comes first and leaves nothing to chance. A build that loses its draw can still
    // fall through to the discard, which is drawn rarely so that a turn is not often given away.
    if (game.Is<CassinoCollectable>())
        game.Replace<CassionoChangeTurn>(ChangeTurnMode::Collect);
    else if (game.Has<CassinoBuildable>() && Random::Int(0, 1) == 0)
        game.Replace<CassionoChangeTurn>(ChangeTurnMode::Build);
    else if (game.Is<CassinoDiscardable>() && Random::Int(0, 19) == 0)
        game.Replace<CassionoChangeTurn>(ChangeTurnMode::Discard);
    return game.Has<CassionoChangeTurn>();
}

/// Puts some back when many are chosen.
static bool TapTableCard()
{
    const auto chosen = Cards::Chosen();
    // With nothing chosen the upper bound is 2, so the test fails and a table card is tapped. Each
    // chosen card raises the bound, and with it the chance of tapping a chosen one again.
    return TapOneOf(Random::Int(0, static_cast<int>(chosen.size()) + 2) > 2 ? chosen : Cards::OnTable());
}

void Players::StartGame(TypeOfGame type)
{
    core.Replace<GameType>(type);
    core.Create<OnStartOfflineGameClicked>();
}

int Players::PlayMatch(TypeOfGame type, bool (*act)())
{
    constexpr float frame = 1 / 32.f;
    // Three hours of play at 32 frames a second, which is 345,600 frames; a match that never ends
    // stops there and gives 0.
    constexpr int longest = 3 * 60 * 60 * 32;

    Frame::Step(frame);
    StartGame(type);
    core.Set<OnMainMenu>(false);
    for (int i = 0; i < longest && game.Count<Winner>() == 0; ++i) {
        Frame::Step(frame);
        if (game.Is<OnRoundFinishScoreScreen>())
            core.Create<OnNextRoundClicked>();
        act();
    }
    const auto winners = game.All<Winner, Player>();
    const auto winner = winners.empty() ? 0 : winners.front().Get<Player>().PlayerId;
    // Waits for the finished match to be taken off the table before going to the menu. This loop
    // has no limit of its own, so it is skipped when nobody has won.
    while (game.Has<Player1>() && winner != 0)
        Frame::Step(frame);
    core.Set<OnMainMenu>();
    Frame::Step(frame);
    return winner;
}

bool Players::LeaveToComputer()
{
    Seats::Of(Seats::Local()).Replace<Bot>();
    return true;
}

bool Players::TapAsLocal()
{
    // While a change of turn or the clearing of the table is still pending, a tap would fall
    // between two turns.
    if (!Seats::IsLocalInTurn() || game.Count<ChangeTurn>() > 0 || game.Count<ClearTableWithJack>() > 0)
        return false;
    // A turn has two halves: first a card from the hand, then, once one is dropped, cards from the
    // table.
    if (!Cards::Dropped())
        return TapOneOf(game.All<PossibleToDrop, InHandCard>());
    if (!game.Is<PossibleToPick>() || game.Has<CassionoChangeTurn>())
        return false;
    return PressCassinoButton() || TapTableCard();
}

bool Players::TapAtRandom()
{
    Seats::Of(1).Remove<Bot>();
    Seats::Of(2).Remove<Bot>();
    // Whoever is in turn sits at this device.
    if (Seats::InTurn() != 0)
        game.Replace<Self>(Seats::InTurn());
    return TapAsLocal();
}
