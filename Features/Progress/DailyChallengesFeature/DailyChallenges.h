#pragma once

#include "Features/Common/LanguageFeature/Words.h"
#include "Features/Progress/DailyChallengesFeature/Components.h"

#include <optional>

namespace DailyChallenges {

/// The gems that the player gets for a challenge, in addition to one loot box.
inline constexpr int RewardGems = 3;

/// Returns the description of a challenge. There is no Arabic translation, so the Arabic text is the English one.
Words TextOf(DailyChallengeMode mode);

/// Returns the challenge in the preferences, even if it is from an earlier day, or nothing if there is no valid one.
std::optional<DailyChallengeMode> StoredChallenge();
void DrawNewChallenge();

bool HasOpenChallenge();

} // namespace DailyChallenges
