#include "Features/Table/LeaveGamePenaltyFeature/LeaveGamePenaltyFeature.h"

#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Backend/PlayfabTimeFeature/Components.h"
#include "Features/Backend/PlayfabTimeFeature/VlDateTime.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Table/LeaveGamePenaltyFeature/Components.h"
#include "Features/Table/LeaveGamePenaltyFeature/LeaveGamePenalty.h"

#include <QStringList>

static const AllFeature::Place<LeaveGamePenaltyFeature> place;

/// The day of the month and its leaves, joined by "-".
static constexpr auto leavesKey = "LeftMatchToday";

/// What is stored counts only on its own day.
static void LoadLeaves(const QStringList& stored, int pending)
{
    const auto today = VlDateTime::Now().Day;
    const auto isOfToday = stored.size() == 2 && stored[0].toInt() == today;
    core.Replace<LeftTheGameToday>((isOfToday ? stored[1].toInt() : 0) + pending, today);
}

/// A game that was paused when the application closed counts as left.
static void LoadLeftTheGameSystem()
{
    const auto stored = Preferences::Text(leavesKey).split('-');
    const auto pending = Preferences::Has(LeaveGamePenalty::PausedKey) && stored.size() == 2 ? 1 : 0;
    Preferences::Delete(LeaveGamePenalty::PausedKey);

    // The device's day stands in until the server's is known.
    LoadLeaves(stored, pending);
    const auto byTheDevice = core.Get<LeftTheGameToday>().Tries;
    const auto loadAgain = [=] {
        if (core.Get<LeftTheGameToday>().Tries == byTheDevice)
            LoadLeaves(stored, pending);
    };
    GameController::DoActionWithDelay([] { return core.Has<PlayfabTime>(); }, loadAgain);
}

static void SaveLeftTheGameSystem(CoreEntity entity)
{
    const auto& [leaves, day] = entity.Get<LeftTheGameToday>();
    Preferences::Set(leavesKey, QString("%1-%2").arg(day).arg(leaves));
}

LeaveGamePenaltyFeature::LeaveGamePenaltyFeature() : Feature("LeaveGamePenaltyFeature")
{
    AtStart<LoadLeftTheGameSystem>();
    React<Added<LeftTheGameToday>, SaveLeftTheGameSystem>();
}
