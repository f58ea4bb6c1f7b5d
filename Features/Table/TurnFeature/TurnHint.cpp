#include "Features/Table/TurnFeature/TurnHint.h"

#include "Features/Common/GameModes/GameModes.h"
#include "Features/Online/MirrorOnlineFeature/Components.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/PossibleToDropFeature/Components.h"
#include "Features/Table/PossibleToPickFeature/Components.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/TableServices/RoomTable.h"
#include "Features/Table/TurnFeature/Components.h"

static TurnHint::Step StepAfterDrop(int rank)
{
    if (GameModes::CurrentGame() == TypeOfGame::Cassino)
        return TurnHint::ChooseAndPress;
    if (rank > 10)
        return rank == Cards::Jack ? TurnHint::Nothing : TurnHint::TakeTwin;
    return GameModes::CurrentGame() == TypeOfGame::Ridad ? TurnHint::MakeSame : TurnHint::MakeEleven;
}

static TurnHint::Step CurrentStep()
{
    if (Seats::InTurn() == 0 || game.Count<ChangeTurn>() > 0 || game.Count<Winner>() > 0)
        return TurnHint::Nothing;
    if (!Seats::IsLocalInTurn())
        return TurnHint::Wait;
    if (const auto dropped = Cards::Dropped())
        return game.Is<PossibleToPick>() ? StepAfterDrop(Cards::RankOf(dropped)) : TurnHint::Nothing;
    if (const auto dropped = game.Holder<MirrorDroppedCard>())
        return RoomTable::WaitsForPick() ? StepAfterDrop(Cards::RankOf(dropped)) : TurnHint::Nothing;
    return game.Count<PossibleToDrop>() > 0 ? TurnHint::Drop : TurnHint::Nothing;
}

void TurnHint::Update()
{
    const auto step = CurrentStep();
    if (std::exchange(_step, step) != step)
        emit changed();
}
