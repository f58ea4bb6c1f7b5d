#pragma once

/// The records of the running event. Those of another event, or of its last season, count as absent.
///
///     "BP2Data"     Summer-4-35-12%3-1|1-0|0-0    level, progress and day; each quest's count and whether it was credited
///     "BP2Reward"   Nowruz|Free|1-1-0|0-0-0       the pass, and the claims of the free and of the premium track
///     "BP2Boost"    Christmas|10                  only in the preferences
///
/// Beside each stands the time at which it was written, under its key and "Date".
namespace BP2Store {

bool IsRestored();
/// What was written without a date counts as of this season.
bool IsOfThisSeason(const QString& dateOfRecord);
/// Level, quests, claims and the pass: at first, and then what has changed elsewhere.
void Restore();
void RestoreBoost();

void SaveQuests();
void SaveClaims();
void SaveBoost();

} // namespace BP2Store
