#include "Features/Progress/StatisticFeature/StatisticFeature.h"

#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Progress/StatisticFeature/Components.h"

static const AllFeature::Place<StatisticFeature> place;

static void LoadMiscStatisticSystem()
{
    const auto statistic = core.Create<MiscStatistic>();
    statistic.Add<MiscStatisticSoors>(Preferences::Int(PrefsKeys::GetMiscStatisticSoorsKey));
    statistic.Add<MiscStatisticSarbazSoors>(Preferences::Int(PrefsKeys::GetMiscStatisticSarbazSoorsKey));
}

StatisticFeature::StatisticFeature() : Feature("StatisticFeature")
{
    AtStart<LoadMiscStatisticSystem>();
}
