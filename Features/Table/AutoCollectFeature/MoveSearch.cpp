#include "Features/Table/AutoCollectFeature/AutoCollectFeature.h"

#include "Features/Common/GameController/GameController.h"
#include "Features/Table/AutoCollectFeature/Components.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/CollectFeature/Components.h"
#include "Features/Table/PossibleToPickFeature/LegalPicks.h"

/// The table cards taken together, in the order of the table.
using Move = std::vector<GameEntity>;

static void Choose(const Move& move)
{
    for (const auto card : move)
        card.Replace<ChosenForCollect>();
}

static void ChooseAndTell(const Move& move)
{
    Choose(move);
    core.Create<AutoCollectHappened>();
}

/// The only move there is goes to `take`. Of several the player chooses, unless his seat is played
/// automatically: then `takeFirst` gets the first.
static void Decide(const std::vector<Move>& moves, void (*take)(const Move&), void (*takeFirst)(const Move&))
{
    if (moves.empty()) {
        core.Create<NoWayForAutoCollect>();
    } else if (moves.size() == 1) {
        take(moves.front());
    } else {
        core.Create<MoreThanOneOptionAvailableForAutoCollect>();
        if (GameController::instance().AutoPlay)
            takeFirst(moves.front());
    }
}

void SearchInCharbarg(GameEntity dropped)
{
    if (!LegalPicks::ClearsTable(dropped))
        Decide(LegalPicks::CapturesOf(dropped), ChooseAndTell, Cards::RankOf(dropped) > 10 ? Choose : ChooseAndTell);
}

static void KeepFaceCard(const Move& move)
{
    game.Create<RidadAutoCollectMove>(move, false);
}

/// Whether the rival's next card could sweep what the move leaves.
static bool LeavesSoor(const Move& move)
{
    const auto rest = Cards::Without(Cards::OnTable(), move);
    const auto sum = Cards::SumOf(rest);
    return (sum >= 1 && sum <= 10) || (rest.size() == 1 && sum > Cards::Jack);
}

void OperateAutoMultiCollectWithTimerForRidadSystem(GameEntity dropped)
{
    if (LegalPicks::ClearsTable(dropped))
        return;
    const auto moves = LegalPicks::CapturesOf(dropped);
    if (Cards::RankOf(dropped) > 10) {
        Decide(moves, KeepFaceCard, Choose);
        return;
    }
    for (const auto& move : moves)
        game.Create<RidadAutoCollectMove>(move, LeavesSoor(move));
}

void OperateAutoMultiCollectWithTimerForCassinoSystem(GameEntity dropped)
{
    if (Cards::RankOf(dropped) > 10)
        Decide(LegalPicks::CapturesOf(dropped), KeepFaceCard, Choose);
}
