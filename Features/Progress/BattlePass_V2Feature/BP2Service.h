#pragma once

#include "Features/Economy/Catalogues/PassRewards.h"
#include "Features/Progress/BattlePass_V2Feature/Components.h"

/// What the battle pass is made of, and what its rules and pictures ask about it.
namespace BP2Service {

using PassRewards::MaxLevel;
/// The experience that every level costs.
inline constexpr int LevelCap = 25;

std::vector<BP2Quest> QuestsOf(int day);

/// As title data, stored records and analytics have them. An unknown name is `None`.
QString NameOf(BP2Event event);
QString NameOf(BP2UnlockType track);
BP2Event EventNamed(const QString& name);
BP2Event RunningEvent();

/// Days since the running event began.
int Today();
/// The last event of "name,start,end|…" whose window is open on that day of the year.
BP2 EventOn(int today, const QString& windows);
/// Only in debug mode: lets the event run from today for so many days.
void StartTestEvent(BP2Event event, int days);

BP2UnlockType PassHeld();
/// Nothing happens before the stored state has been restored.
void AddExperience(int points);
/// Tells analytics of a tap, under the prefix and the event's name.
void ReportClick(const QString& prefix, const QString& value = "1");

} // namespace BP2Service
