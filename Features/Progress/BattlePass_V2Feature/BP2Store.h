#pragma once

/// Loads and saves the player's state in the current battle pass event. Records of other events, or of an earlier season of this event,
/// are ignored.
///
///     "BP2Data"     event-level-progress-day%count-isCredited|…   Summer-4-15-12%3-1|1-0|0-0   one count for each quest
///     "BP2Reward"   event|pass|freeClaims|premiumClaims           Nowruz|Free|1-1-0|0-0-0      one flag for each level
///     "BP2Boost"    event|percentage                              Christmas|10                 only stored in the preferences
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
