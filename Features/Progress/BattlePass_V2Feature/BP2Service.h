#pragma once

#include "Features/Economy/Catalogues/PassRewards.h"
#include "Features/Progress/BattlePass_V2Feature/Components.h"

/// The current battle pass event, its quests and the player's experience.
namespace BP2Service {

using PassRewards::MaxLevel;
/// The experience points that each level requires.
inline constexpr int LevelCap = 25;

std::vector<BP2Quest> QuestsOf(int day);

/// Returns the event's name in stored records, analytics and the back end's settings.
QString NameOf(BP2Event event);
QString NameOf(BP2UnlockType track);
/// Returns the event with this name, or `None` if the name is unknown.
BP2Event EventNamed(const QString& name);
BP2Event RunningEvent();

/// Returns the number of days since the running event began.
int Today();
/// Returns the event that is open on the given day of the year, ignoring events without a battle pass. `windows` has the form
/// "name,start,end|…". If several events are open, the last one in `windows` is returned.
BP2 EventOn(int today, const QString& windows);
/// Starts an event today that lasts for the given number of days. Only works in debug mode.
void StartTestEvent(BP2Event event, int days);

BP2UnlockType PassHeld();
/// Adds battle pass experience. Does nothing until the stored state has been restored.
void AddExperience(int points);
/// Reports a tap or a finished quest to analytics. Appends the name of the running event to `prefix`.
void ReportClick(const QString& prefix, const QString& value = "1");

} // namespace BP2Service
