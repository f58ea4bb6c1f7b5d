#include "Tests/Players.h"

#include "Engine/Random.h"
#include "Features/CardsFeature/Cards.h"
#include "Features/CollectFeature/Components.h"
#include "Features/DroppingFeature/Components.h"
#include "Features/GameModesFeature/GameModes.h"
#include "Features/PlayersFeature/Components.h"
#include "Features/PlayersFeature/Seats.h"
#include "Features/PossibleToDropFeature/Components.h"
#include "Features/PossibleToPickFeature/Components.h"
#include "Features/SelfFeature/Components.h"
#include "Features/StartGameFeature/Components.h"
#include "Features/TurnFeature/Components.h"

#include <QStringList>
#include <algorithm>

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
    return TapOneOf(Random::Int(0, static_cast<int>(chosen.size()) + 2) > 2 ? chosen : Cards::OnTable());
}

void Players::StartGame(TypeOfGame type)
{
    core.Replace<GameType>(type);
    core.Create<OnStartOfflineGameClicked>();
}

bool Players::TapAtRandom()
{
    Seats::Of(1).Remove<Bot>();
    Seats::Of(2).Remove<Bot>();
    const auto seat = Seats::InTurn();
    if (seat == 0 || game.Count<ChangeTurn>() > 0 || game.Count<ClearTableWithJack>() > 0)
        return false;
    // Whoever is in turn sits at this device.
    game.Replace<Self>(seat);
    if (!Cards::Dropped())
        return TapOneOf(game.All<PossibleToDrop, InHandCard>());
    if (!game.Is<PossibleToPick>() || game.Has<CassionoChangeTurn>())
        return false;
    return PressCassinoButton() || TapTableCard();
}

static QString NameOf(GameEntity card)
{
    const auto& [rank, suit] = card.Get<Card>();
    constexpr const char* faces[] = {"J", "Q", "K"};
    return (rank == 1 ? "A" : rank > 10 ? QString(faces[rank - 11]) : QString::number(rank)) + "SCHD"[static_cast<int>(suit)];
}

void Players::Lay(const Position& position)
{
    for (const auto card : game.All<Card>())
        card.Remove<InDeckCard>().Remove<InHandCard>().Remove<AtTableCard>().Remove<WonByPlayerCard>();
    const auto each = [](const QString& names, auto lay) {
        for (int slot = 0; const auto& name : names.split(' ', Qt::SkipEmptyParts))
            lay(CardCalled(name), slot++);
    };
    each(position.FirstHand, [](GameEntity card, int slot) { card.Add<InHandCard>(1, slot, 4); });
    each(position.SecondHand, [](GameEntity card, int slot) { card.Add<InHandCard>(2, slot, 4); });
    each(position.Table, [](GameEntity card, int slot) { card.Add<AtTableCard>(slot); });
}

GameEntity Players::CardCalled(const QString& name)
{
    const auto cards = game.All<Card>();
    const auto found = std::ranges::find(cards, name, NameOf);
    return found == cards.end() ? GameEntity() : *found;
}

QString Players::NamesOf(const std::vector<GameEntity>& cards)
{
    QStringList names;
    std::ranges::transform(cards, std::back_inserter(names), NameOf);
    names.sort();
    return names.join(' ');
}
