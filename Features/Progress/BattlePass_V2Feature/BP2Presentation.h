#pragma once

#include "Features/Common/LanguageFeature/Words.h"
#include "Features/Progress/BattlePass_V2Feature/Components.h"

/// The words and pictures of events, quests and rewards.
namespace BP2Presentation {

/// Its "name" and its "banner".
QVariantMap DescribeEvent(BP2Event event);
QVariantMap DescribeQuest(CoreEntity quest);
/// Its "picture" and "label", and how it is shown enlarged.
QVariantMap DescribeReward(const BP2Reward& reward);

/// Words for the days that are left of an event. Both days count from the beginning of the year; an event may end in the next one.
Words DaysLeftText(int endDay, int today);
QString TimeToMidnight(int hour, int minute);

} // namespace BP2Presentation
