#pragma once

#include "Features/Progress/BattlePass_V2Feature/Components.h"

#include <QStringList>

/// Lets the two tracks be written as text.
namespace EditorCodePellam {

/// Line k is "label,amount,kind,amount,kind": the free and the premium reward of level k. An unknown kind is credit.
std::vector<BP2Reward> RewardsOf(const QStringList& fileDataList);

} // namespace EditorCodePellam
