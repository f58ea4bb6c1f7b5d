#include "Features/Table/LeaveGamePenaltyFeature/LeaveGamePenalty.h"

#include "Features/Backend/PlayfabTimeFeature/VlDateTime.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Table/LeaveGamePenaltyFeature/Components.h"

static void SetLeaves(int leaves)
{
    core.Replace<LeftTheGameToday>(leaves, VlDateTime::Now().Day);
}

bool LeaveGamePenalty::Counts()
{
    return GameModes::IsInOnlineMatch() && GameModes::IsStrangersTable();
}

void LeaveGamePenalty::AddLeave()
{
    const auto* today = core.Find<LeftTheGameToday>();
    SetLeaves((today ? today->Tries : 0) + 1);
}

void LeaveGamePenalty::Clear()
{
    SetLeaves(0);
}
