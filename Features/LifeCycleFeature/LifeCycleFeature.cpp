/*
 * Copies the connection state from AppLifeCycleService into the InternetAvailable flag in every
 * frame, so that other code can read it from core.
 */
#include "Features/LifeCycleFeature/LifeCycleFeature.h"

#include "Features/AllFeature.h"
#include "Features/LifeCycleFeature/AppLifeCycleService.h"
#include "Features/LifeCycleFeature/Components.h"

static const AllFeature::Place<LifeCycleFeature> place;

static void EmitLifeCycleServiceSystem()
{
    core.Set<InternetAvailable>(AppLifeCycleService::instance().IsInternetConnected);
}

LifeCycleFeature::LifeCycleFeature() : Feature("LifeCycleFeature")
{
    EveryFrame<EmitLifeCycleServiceSystem>();
}
