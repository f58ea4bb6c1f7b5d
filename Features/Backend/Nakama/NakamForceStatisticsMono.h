#pragma once

#include <QString>

/// The statistics that an administrator forces through the Nakama user data: "ForceStat" is "Gem_500|Credit_2000".
namespace NakamForceStatisticsMono {

bool IsStatForced(const QString& stat);
/// 0 for one that is not forced.
int GetForceStat(const QString& stat);

} // namespace NakamForceStatisticsMono
