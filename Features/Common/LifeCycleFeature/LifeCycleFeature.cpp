/*
 * Copies the result of the last internet check from `AppLifeCycleService` into `InternetAvailable`
 * on every frame, so that other code can query the component instead of the service.
 */
#include "Features/AllFeature.h"
#include "Features/Common/LifeCycleFeature/AppLifeCycleService.h"
#include "Features/Common/LifeCycleFeature/Components.h"

static void EmitLifeCycleServiceSystem()
{
    core.Set<InternetAvailable>(AppLifeCycleService::instance().IsInternetConnected);
}

/// Keeps `InternetAvailable` up to date.
struct LifeCycleFeature : Feature {
    LifeCycleFeature() : Feature("LifeCycleFeature") { EveryFrame<EmitLifeCycleServiceSystem>(); }
};

static const AllFeature::Registration<LifeCycleFeature> registration;
