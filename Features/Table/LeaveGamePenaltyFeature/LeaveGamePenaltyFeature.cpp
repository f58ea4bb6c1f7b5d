#include "Features/Table/LeaveGamePenaltyFeature/LeaveGamePenaltyFeature.h"

#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Table/LeaveGamePenaltyFeature/Components.h"
#include "Features/Table/LeaveGamePenaltyFeature/LeaveGamePenalty.h"

#include <QStringList>

static const AllFeature::Registration<LeaveGamePenaltyFeature> registration;

/// The preference that stores a date and the number of matches abandoned on that day, joined by "-".
static constexpr auto leavesKey = "LeftMatchToday";

static void LoadLeftTheGameSystem()
{
    const auto stored = Preferences::Text(leavesKey).split('-');
    core.Replace<LeftTheGameToday>(stored.value(1).toInt(), stored[0].toInt());
    // The application may have been closed during a match that now counts as abandoned.
    LeaveGamePenalty::CountPausedGame();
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
