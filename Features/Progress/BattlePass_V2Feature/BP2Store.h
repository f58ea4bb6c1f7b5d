#pragma once

#include <QHash>
#include <QString>

/// The records of the running event. Those of another event count as absent.
///
///     "BP2Data"     Summer-4-35-12%3-1|1-0|0-0    level, progress and day; each quest's count and whether it was credited
///     "BP2Reward"   Nowruz|Free|1-1-0|0-0-0       the pass, and the claims of the free and of the premium track
///     "BP2Boost"    Christmas|10                  only in the preferences
namespace BP2Store {

bool IsRestored();
/// Level, quests, claims and the pass: at first, and then what has changed elsewhere.
void Restore(const QHash<QString, QString>& userData);
void RestoreBoost();

void SaveQuests();
void SaveClaims();
void SavePass();
void SaveBoost();

} // namespace BP2Store
