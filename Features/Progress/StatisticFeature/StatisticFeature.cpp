#include "Features/Progress/StatisticFeature/StatisticFeature.h"

#include "Features/AllFeature.h"

static const AllFeature::Place<StatisticFeature> place;

StatisticFeature::StatisticFeature() : Feature("StatisticFeature")
{
    Add(MiscStatisticsFeature());
    Add(MainStatisticsFeature());
}
