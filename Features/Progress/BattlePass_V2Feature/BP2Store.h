#pragma once

/// Loads and saves the player's state in the running event. Records of another event, or of an earlier season, are ignored.
///
///     "BP2Data"     Summer-4-15-12%3-1|1-0|0-0    level, progress and day; for each quest, its count and whether it was credited
///     "BP2Reward"   Nowruz|Free|1-1-0|0-0-0       the pass, and the claimed rewards of the free and the premium track
///     "BP2Boost"    Christmas|10                  only stored in the preferences
///
/// The time at which a record was written is stored under the same key with the suffix "Date".
namespace BP2Store {

bool IsRestored();
/// Returns whether a record was written in the current season. Always true for records without a date.
bool IsOfThisSeason(const QString& dateOfRecord);
/// Loads the level, quests, claims and pass. Later calls load changes that the back ends have reported since.
void Restore();
void RestoreBoost();

void SaveQuests();
void SaveClaims();
void SaveBoost();

} // namespace BP2Store
