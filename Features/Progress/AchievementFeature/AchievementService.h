#pragma once

#include "Features/Common/LanguageFeature/Words.h"

#include <vector>

enum class AchRewardType { Credit, Avatar, CardBack, Title, Gem, border, Badge };

/// One row of the catalogue.
struct AchievementUi {
    /// What preferences and back ends know it by. Never change one.
    int Index = 0;
    Words Title;
    Words Instruction;
    AchRewardType RewardType = AchRewardType::Credit;
    /// An amount, the id of an item, or the gifts that a badge stands for.
    int RewardIndex = 0;
    /// The count that earns it, where something is counted.
    int Target = 0;
    /// The end of its bar; 0 where it has none.
    int ProgressCap = 0;
    /// No play leads to it, so only those who have it see it.
    bool IsUnlisted = false;
};

namespace AchievementService {

std::vector<AchievementUi> WholeCatalogue();

/// The catalogue, in the order in which it is shown and stored. An index without a row is granted and stored, but
/// never shown, paid or uploaded.
extern std::vector<AchievementUi> AchievementUiList;

/// Null for an index without a row.
const AchievementUi* Find(int index);

bool IsGranted(int index);
/// "2024-03-05"; empty while it is not granted.
QString GrantDateOf(int index);
/// Of the catalogue's rows.
int CountGranted();

/// Publishes how far the player has come, and requests the achievement if that is far enough.
void ReportProgress(int index, int count);

} // namespace AchievementService
