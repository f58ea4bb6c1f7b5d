#include "Features/Common/LifeCycleFeature/LifeCycleFeature.h"

#include "Features/AllFeature.h"
#include "Features/Common/LifeCycleFeature/AppLifeCycleService.h"
#include "Features/Common/LifeCycleFeature/Components.h"

static const AllFeature::Place<LifeCycleFeature> place;

static void EmitLifeCycleServiceSystem()
{
    core.Set<InternetAvailable>(AppLifeCycleService::instance().IsInternetConnected);
}

LifeCycleFeature::LifeCycleFeature() : Feature("LifeCycleFeature")
{
    EveryFrame<EmitLifeCycleServiceSystem>();
}
