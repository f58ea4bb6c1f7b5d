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

static bool IsTakenOnlyBySameRank(GameEntity card)
{
    return Cards::RankOf(card) >= Cards::Queen;
}

/// Returns whether the selected cards break Cassino's rule for face cards: a face card can only be paired with a single card of the same
/// rank.
static bool BreaksFaceCardRule(GameEntity dropped)
{
    const auto chosen = Cards::Chosen();
    const auto hasFaceCard = Cards::IsFaceCard(dropped) || std::ranges::any_of(chosen, Cards::IsFaceCard);
    const auto isPair = chosen.size() == 1 && Cards::RankOf(chosen.front()) == Cards::RankOf(dropped);
    return !chosen.empty() && hasFaceCard && !isPair;
}

static TurnHint::Step StepAfterDrop(GameEntity dropped)
{
    if (LegalPicks::ClearsTable(dropped))
        return TurnHint::Nothing;
    if (GameModes::CurrentGame() == TypeOfGame::Cassino)
        return BreaksFaceCardRule(dropped) ? TurnHint::PairFaces : TurnHint::ChooseAndPress;
    const auto mustTakeSameRank = IsTakenOnlyBySameRank(dropped) || std::ranges::any_of(Cards::Chosen(), IsTakenOnlyBySameRank);
    if (mustTakeSameRank)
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
    const auto isTurnEnding = game.Has<CassionoChangeTurn>() || game.Count<ChangeTurn>() > 0;
    const auto isMatchOver = game.Count<Winner>() > 0;
    if (Seats::IdInTurn() == 0 || Cards::AreAllPlayed() || isTurnEnding || isMatchOver)
        return TurnHint::Nothing;
    if (!Seats::IsLocalInTurn())
        return TurnHint::Wait;
    const auto dropped = Cards::Dropped();
    if (!dropped)
        return StepBeforeDrop();
    const auto canCapture = GameModes::IsOfflineOrBot() ? game.Is<PossibleToPick>() : RoomTable::WaitsForPick();
    return canCapture ? StepAfterDrop(dropped) : TurnHint::Nothing;
}

/// Returns the sum of the ranks as a string, such as "7 + 6 = 13".
static QString AdditionOf(const std::vector<int>& ranks)
{
    QStringList parts;
    for (const auto rank : ranks)
        parts.append(QString::number(rank));
    return parts.join(" + ") + " = " + QString::number(std::accumulate(ranks.begin(), ranks.end(), 0));
}

/// Returns the sum of the selected cards, such as "3 + 4 = 7", or an empty string if there is nothing to show. In Charbarg, the sum
/// includes the dropped card. In Ridad and Cassino, the sum is hidden once the selected cards form groups that each add up to the dropped
/// card's rank, because these groups don't need another card.
static QString AdditionOfChosenCards(TurnHint::Step step)
{
    const auto mustAddUpToEleven = step == TurnHint::MakeEleven;
    const auto mustAddUpToDropped = step == TurnHint::MakeSame || step == TurnHint::ChooseAndPress;
    if (!mustAddUpToEleven && !mustAddUpToDropped)
        return {};
    const auto dropped = Cards::Dropped();
    auto addedCards = Cards::Chosen();
    if (mustAddUpToEleven)
        addedCards.insert(addedCards.begin(), dropped);
    const auto hasFaceCard = Cards::IsFaceCard(dropped) || std::ranges::any_of(addedCards, Cards::IsFaceCard);
    if (addedCards.size() < 2 || hasFaceCard)
        return {};
    const auto ranks = Cards::RanksOf(addedCards);
    const auto areAllGroupsComplete = mustAddUpToDropped && MathService::MultiCollecterChecker(ranks, Cards::RankOf(dropped));
    return areAllGroupsComplete ? QString() : AdditionOf(ranks);
}

void TurnHint::Update()
{
    const auto dropped = Cards::Dropped();
    const auto areCapturesFoundNextFrame = dropped && dropped != _droppedInLastFrame;
    _droppedInLastFrame = dropped;
    if (areCapturesFoundNextFrame)
        return;
    const auto step = CurrentStep();
    const auto sum = AdditionOfChosenCards(step);
    if (step == _step && sum == _sum)
        return;
    _step = step;
    _sum = sum;
    emit changed();
}
