#pragma once

/// Loads and saves the player's state in the current battle pass event. Records of other events, or of an earlier season of this event,
/// are ignored.
///
///     Key           Format                                        Example
///     "BP2Data"     event-level-progress-day%count-isCredited|…   Summer-4-15-12%3-1|1-0|0-0
///     "BP2Reward"   event|pass|freeClaims|premiumClaims           Nowruz|Free|1-1-0|0-0-0
///     "BP2Boost"    event|percentage                              Christmas|10
///
/// "BP2Data" has one count for each quest. In "BP2Reward", `freeClaims` and `premiumClaims` each have one flag for each level. "BP2Boost"
/// is only stored in the preferences. The time at which a record was written is stored under its key plus "Date".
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
