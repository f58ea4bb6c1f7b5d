/*
 * Parses the forced statistics afresh from the player's Nakama user data on every query, so a
 * changed `UserData` takes effect at once.
 */
#include "Features/Backend/Nakama/NakamForceStatisticsMono.h"

#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Backend/NakamaFeature/Components.h"
#include "Features/Common/SharedServices/WholeNumbers.h"

namespace NakamForceStatisticsMono {

static QHash<QString, int> ForcedStatistics()
{
    const auto* data = core.Holder<NakamaEntity>().Find<UserData>();
    if (!data)
        return {};
    QHash<QString, int> forced;
    // A piece without a whole number is skipped: "Gem_500|Credit_x" forces only Gem, to 500.
    for (const auto& piece : data->value.value("ForceStat").split('|'))
        if (const auto value = WholeNumber(piece.section('_', 1, 1)))
            forced.insert(piece.section('_', 0, 0), *value);
    return forced;
}

bool IsStatForced(const QString& stat)
{
    return ForcedStatistics().contains(stat);
}

int GetForceStat(const QString& stat)
{
    return ForcedStatistics().value(stat);
}

} // namespace NakamForceStatisticsMono
