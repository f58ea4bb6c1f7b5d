#include "Features/Table/TurnFeature/TurnHint.h"

#include "Features/Common/GameModes/GameModes.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/PossibleToDropFeature/Components.h"
#include "Features/Table/PossibleToPickFeature/Components.h"
#include "Features/Table/PossibleToPickFeature/LegalPicks.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/TableServices/MathService.h"
#include "Features/Table/TableServices/RoomTable.h"
#include "Features/Table/TurnFeature/Components.h"

#include <algorithm>
#include <numeric>

static bool IsKingOrQueen(GameEntity card)
{
    return Cards::RankOf(card) >= Cards::Queen;
}

/// In Cassino a Jack, Queen or King neither adds up nor takes two.
static bool IsWrongWithFaces(const std::vector<int>& chosen, int dropped)
{
    return !chosen.empty() && std::max(dropped, std::ranges::max(chosen)) > 10 && chosen != std::vector{dropped};
}

static TurnHint::Step StepAfterDrop(GameEntity dropped)
{
    if (LegalPicks::ClearsTable(dropped))
        return TurnHint::Nothing;
    if (GameModes::CurrentGame() == TypeOfGame::Cassino)
        return IsWrongWithFaces(Cards::RanksOf(Cards::Chosen()), Cards::RankOf(dropped)) ? TurnHint::PairFaces : TurnHint::ChooseAndPress;
    if (IsKingOrQueen(dropped) || std::ranges::any_of(Cards::Chosen(), IsKingOrQueen))
        return TurnHint::TakeTwin;
    return GameModes::CurrentGame() == TypeOfGame::Ridad ? TurnHint::MakeSame : TurnHint::MakeEleven;
}

static bool IsJackThatMustWait(GameEntity card)
{
    return GameModes::CurrentGame() != TypeOfGame::Cassino && Cards::RankOf(card) == Cards::Jack && !card.Is<PossibleToDrop>();
}

static TurnHint::Step StepBeforeDrop()
{
    if (game.Count<PossibleToDrop>() == 0)
        return TurnHint::Nothing;
    return std::ranges::any_of(Cards::InHandOf(Seats::LocalId()), IsJackThatMustWait) ? TurnHint::KeepJack : TurnHint::Drop;
}

static TurnHint::Step CurrentStep()
{
    if (Seats::IdInTurn() == 0 || Cards::AreAllPlayed() || game.Has<CassionoChangeTurn>() || game.Count<ChangeTurn>() > 0
        || game.Count<Winner>() > 0)
        return TurnHint::Nothing;
    if (!Seats::IsLocalInTurn())
        return TurnHint::Wait;
    if (const auto dropped = Cards::Dropped()) {
        const auto mayPick = GameModes::IsOfflineOrBot() ? game.Is<PossibleToPick>() : RoomTable::WaitsForPick();
        return mayPick ? StepAfterDrop(dropped) : TurnHint::Nothing;
    }
    return StepBeforeDrop();
}

/// "7 + 6 = 13": what the chosen cards add up to so far. Nothing for complete groups in Ridad that aren't taken yet: another group
/// is missing there, not a card.
static QString SumAt(TurnHint::Step step)
{
    auto ranks = Cards::RanksOf(Cards::Chosen());
    if (ranks.empty() || (step != TurnHint::MakeEleven && step != TurnHint::MakeSame && step != TurnHint::ChooseAndPress))
        return {};
    const auto dropped = Cards::RankOf(Cards::Dropped());
    if (step == TurnHint::MakeEleven)
        ranks.insert(ranks.begin(), dropped);
    if (ranks.size() < 2 || dropped > 10 || std::ranges::max(ranks) > 10
        || (step != TurnHint::MakeEleven && MathService::MultiCollecterChecker(ranks, dropped)))
        return {};
    QStringList parts;
    std::ranges::transform(ranks, std::back_inserter(parts), [](int rank) { return QString::number(rank); });
    return parts.join(" + ") + " = " + QString::number(std::accumulate(ranks.begin(), ranks.end(), 0));
}

void TurnHint::Update()
{
    // What a dropped card can do is known a frame later.
    const auto before = std::exchange(_dropped, Cards::Dropped());
    if (_dropped && _dropped != before)
        return;
    const auto step = CurrentStep();
    const auto sum = SumAt(step);
    if (std::tie(_step, _sum) == std::tie(step, sum))
        return;
    _step = step;
    _sum = sum;
    emit changed();
}
