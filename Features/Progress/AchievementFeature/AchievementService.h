#pragma once

#include "Features/Common/LanguageFeature/Words.h"

#include <vector>

enum class AchRewardType { Credit, Avatar, CardBack, Title, Gem, border, Badge };

struct AchievementUi {
    /// Identifies the achievement in the preferences and on the back ends. Never change an existing index.
    int Index = 0;
    Words Title;
    Words Instruction;
    AchRewardType RewardType = AchRewardType::Credit;
    /// The amount of coins or gems, or the id of the item. For a badge, the number of gifts that the player must send to get it.
    int RewardIndex = 0;
    /// The number at which the player earns the achievement, such as 25 for "Win 25 online games". 0 if the achievement doesn't use
    /// `ReportProgress`.
    int Target = 0;
    /// The count at which the progress bar is full, or 0 if there is no bar.
    int ProgressCap = 0;
    /// True if players can no longer earn the achievement, or can only get it from an administrator. The achievements window only lists it
    /// if the player already has it.
    bool IsUnlisted = false;
};

namespace AchievementService {

std::vector<AchievementUi> WholeCatalogue();

/// The catalogue of achievements. Its order affects the order in the achievements window. An achievement that isn't in the catalogue can
/// be granted too, but it has no reward, and is neither shown nor uploaded.
extern std::vector<AchievementUi> AchievementUiList;

/// Returns the achievement, or null if it isn't in the catalogue.
const AchievementUi* Find(int index);

bool IsGranted(int index);
/// Returns the date on which the achievement was granted on this device, such as "2024-03-05", or an empty string if it hasn't been
/// granted.
QString GrantDateOf(int index);
/// Returns how many achievements in the catalogue have been granted.
int CountGranted();

/// Updates the achievement's progress bar, if it has one. Creates a `RequestAchievment` if `count` has reached the achievement's `Target`.
void ReportProgress(int index, int count);

} // namespace AchievementService
