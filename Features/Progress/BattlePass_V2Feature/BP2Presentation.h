#pragma once

#include "Features/Common/LanguageFeature/Words.h"
#include "Features/Progress/BattlePass_V2Feature/Components.h"

/// Text and pictures for events, quests and rewards.
namespace BP2Presentation {

/// Returns the "name" and the "banner" of the event.
QVariantMap DescribeEvent(BP2Event event);
QVariantMap DescribeQuest(CoreEntity quest);
/// Returns the data for the reward's tile, such as its "picture" and its "label".
QVariantMap DescribeReward(const BP2Reward& reward);

/// Returns the label that says how many days of an event are left. Both parameters are days of the year. `endDay` is the day after the
/// event's last day, and may be in the next year.
Words DaysLeftText(int endDay, int today);
QString TimeToMidnight(int hour, int minute);

} // namespace BP2Presentation
