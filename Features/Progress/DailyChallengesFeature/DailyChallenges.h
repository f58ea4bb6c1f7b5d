#pragma once

#include "Features/Common/LanguageFeature/Words.h"
#include "Features/Progress/DailyChallengesFeature/Components.h"

#include <optional>

namespace DailyChallenges {

/// The gems that a challenge pays, together with one loot box.
inline constexpr int RewardGems = 3;

/// What the player is to do. Arabic has the English text.
Words TextOf(DailyChallengeMode mode);

/// The challenge that the preferences hold, of whatever day. Nothing if it can't be read.
std::optional<DailyChallengeMode> StoredChallenge();
void DrawNewChallenge();

bool HasOpenChallenge();

} // namespace DailyChallenges
