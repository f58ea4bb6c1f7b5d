/*
 * Combines both statistics features into one, which is registered with `AllFeature` during static
 * initialisation.
 */
#include "Features/Progress/StatisticFeature/StatisticFeature.h"

#include "Features/AllFeature.h"

static const AllFeature::Registration<StatisticFeature> registration;

StatisticFeature::StatisticFeature() : Feature("StatisticFeature")
{
    Add(MiscStatisticsFeature());
    Add(MainStatisticsFeature());
}
