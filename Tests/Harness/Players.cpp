/*
 * Plays offline matches by tapping cards at random or by handing the local seat to the computer,
 * and offers helpers to lay out and name cards. `PlayMatch` steps the frames from the start of a
 * match until the table is empty again and calls the given action once per frame during play. The
 * tapping functions fit that action: each call does at most one thing and says whether it did, and
 * the fingers passed in decide how a tap is carried out.
 */
#include "Tests/Harness/Players.h"

#include "Engine/Frame.h"
#include "Engine/Random.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/CollectFeature/Components.h"
#include "Features/Table/DroppingFeature/Components.h"
#include "Features/Table/PlayersFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/PossibleToDropFeature/Components.h"
#include "Features/Table/PossibleToPickFeature/Components.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/RoundAndHandFeature/Components.h"
#include "Features/Table/SelfFeature/Components.h"
#include "Features/Table/StartGameFeature/Components.h"
#include "Features/Table/TurnFeature/Components.h"

#include <algorithm>
#include <optional>
#include <QStringList>

using Players::Fingers;

QString NameOf(GameEntity card)
{
    const auto& [rank, suit] = card.Get<Card>();
    // Rank 12 of the first suit gives "QS", rank 10 gives "10S". The letters are picked by the
    // suit's number, so they must keep the order of the enum.
    const auto name = rank == 1 ? "A" : rank > 10 ? QString("JQK"[rank - 11]) : QString::number(rank);
    return name + "SCHD"[static_cast<int>(suit)];
}

static bool TapOneOf(const std::vector<GameEntity>& cards, const Fingers& fingers)
{
    if (!cards.empty())
        fingers.Tap(Random::Pick(cards));
    return !cards.empty();
}

/// Returns the button to press, or nothing if a card should be tapped instead. Chooses "Collect" whenever it is available.
static std::optional<ChangeTurnMode> ChooseCassinoButton()
{
    if (game.Is<CassinoCollectable>())
        return ChangeTurnMode::Collect;
    if (game.Has<CassinoBuildable>() && Random::Int(0, 1) == 0)
        return ChangeTurnMode::Build;
    if (game.Is<CassinoDiscardable>() && Random::Int(0, 19) == 0)
        return ChangeTurnMode::Discard;
    return {};
}

/// Taps a random card on the table. The more cards are chosen, the more likely the tap deselects one of them.
static bool TapTableCard(const Fingers& fingers)
{
    // With no card chosen the draw can't exceed 2, so the table is tapped and the empty list is
    // never used. Each chosen card widens the range by one and makes a deselecting tap likelier.
    const auto chosen = Cards::Chosen();
    return TapOneOf(Random::Int(0, static_cast<int>(chosen.size()) + 2) > 2 ? chosen : Cards::OnTable(), fingers);
}

void Players::StartGame(TypeOfGame type)
{
    core.Replace<GameType>(type);
    core.Create<OnStartOfflineGameClicked>();
}

// Returns the `PlayerId` of the winner, or 0 if nobody has won within the longest time.
int Players::PlayMatch(TypeOfGame type, const std::function<void()>& act)
{
    constexpr float frame = 1 / 32.f;
    // Three hours of game time at 32 frames a second, or 345,600 frames, so a match that hangs
    // still ends.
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
    // The winner is read before this loop, which runs until the players are gone. Without a winner
    // it is skipped, because the table might never be cleared.
    while (game.Has<Player1>() && winner != 0)
        Frame::Step(frame);
    core.Set<OnMainMenu>();
    Frame::Step(frame);
    return winner;
}

bool Players::LeaveToComputer()
{
    Seats::SeatOf(Seats::LocalId()).Replace<Bot>();
    return true;
}

bool Players::TapRandomly(const Fingers& fingers)
{
    // While a turn is changing or a jack clears the table, a tap would come too early.
    if (!Seats::IsLocalInTurn() || game.Count<ChangeTurn>() > 0 || game.Count<ClearTableWithJack>() > 0)
        return false;
    // A turn has two halves: first a card from the hand is dropped, then cards on the table are
    // picked for it.
    if (!Cards::Dropped())
        return TapOneOf(game.All<PossibleToDrop, InHandCard>(), fingers);
    if (!game.Is<PossibleToPick>() || game.Has<CassionoChangeTurn>())
        return false;
    if (GameModes::CurrentGame() == TypeOfGame::Cassino)
        if (const auto button = ChooseCassinoButton()) {
            fingers.Press(*button);
            return true;
        }
    return TapTableCard(fingers);
}

bool Players::TapRandomlyForBoth()
{
    Seats::SeatOf(1).Remove<Bot>();
    Seats::SeatOf(2).Remove<Bot>();
    // Give the local player the seat whose turn it is, so that `TapRandomly` plays both seats.
    if (Seats::IdInTurn() != 0)
        game.Replace<Self>(Seats::IdInTurn());
    return TapRandomly();
}

void Players::LayOutCards(const Position& position)
{
    // Takes every card from its old place first. Cards that the position doesn't name end up in no
    // place at all.
    for (const auto card : game.All<Card>())
        card.Remove<InDeckCard>().Remove<InHandCard>().Remove<AtTableCard>().Remove<WonByPlayerCard>();
    const auto each = [](const QString& names, auto lay) {
        // A name may carry a build value after a slash: "7H/9" lays the seven of hearts and sets
        // its `CassinoBuild` to 9. Slots count from 0 in the order of the names, and an empty
        // string lays nothing.
        for (int slot = 0; const auto& name : names.split(' ', Qt::SkipEmptyParts)) {
            const auto card = CardCalled(name.section('/', 0, 0));
            lay(card, slot++);
            if (name.contains('/'))
                card.Replace<CassinoBuild>(name.section('/', 1).toInt());
        }
    };
    each(position.FirstHand, [](GameEntity card, int slot) { card.Add<InHandCard>(1, slot, 4); });
    each(position.SecondHand, [](GameEntity card, int slot) { card.Add<InHandCard>(2, slot, 4); });
    each(position.Table, [](GameEntity card, int slot) { card.Add<AtTableCard>(slot); });
}

GameEntity Players::CardCalled(const QString& name)
{
    const auto cards = game.All<Card>();
    const auto found = std::ranges::find(cards, name, NameOf);
    // An unknown name gives an empty entity, so names have to be spelled as `NameOf` writes them.
    return found == cards.end() ? GameEntity() : *found;
}

QString Players::NamesOf(const std::vector<GameEntity>& cards)
{
    QStringList names;
    std::ranges::transform(cards, std::back_inserter(names), NameOf);
    // Sorted as text, so "10S" comes before "2H". Equal sets of cards give equal strings, whatever
    // order they came in.
    names.sort();
    return names.join(' ');
}
