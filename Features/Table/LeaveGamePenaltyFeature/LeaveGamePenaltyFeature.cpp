#include "Features/Table/LeaveGamePenaltyFeature/LeaveGamePenaltyFeature.h"

#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Table/LeaveGamePenaltyFeature/Components.h"

#include <QStringList>

static const AllFeature::Place<LeaveGamePenaltyFeature> place;

/// A game that was paused when the application closed counts as left.
static void LoadLeftTheGameSystem()
{
    const auto stored = Preferences::Text("LeftMatchToday").split('-');
    const auto pending = Preferences::Has("leftGameLastTime") && stored.size() == 2 ? 1 : 0;
    Preferences::Delete("leftGameLastTime");
    const auto count = [=] {
        const auto today = PlayfabTimeService::GetCurrentTime().Day;
        const auto isOfToday = stored.size() == 2 && stored[0].toInt() == today;
        return core.Replace<LeftTheGameToday>((isOfToday ? stored[1].toInt() : 0) + pending, today).Get<LeftTheGameToday>().Tries;
    };
    // The device's day stands in until the server's is known.
    GameController::DoActionWithDelay([] { return core.Has<PlayfabTime>(); },
        [count, byTheDevice = count()] {
            if (core.Get<LeftTheGameToday>().Tries == byTheDevice)
                count();
        });
}

static void SaveLeftTheGameSystem(CoreEntity entity)
{
    const auto& [leaves, day] = entity.Get<LeftTheGameToday>();
    Preferences::Set("LeftMatchToday", QString("%1-%2").arg(day).arg(leaves));
}

LeaveGamePenaltyFeature::LeaveGamePenaltyFeature() : Feature("LeaveGamePenaltyFeature")
{
    AtStart<LoadLeftTheGameSystem>();
    React<Added<LeftTheGameToday>, SaveLeftTheGameSystem>();
}
