#include "Features/Common/DestroyFeature/DestroyFeature.h"

#include "Features/AllFeature.h"
#include "Features/Common/DestroyFeature/Components.h"

static const AllFeature::Place<DestroyFeature> place;

// What was flagged between two frames has not been told to its listeners yet.

static void DestroyGameEntityWithDestroySystem(GameEntity entity)
{
    game.TellNow<Destroyed>();
    entity.Destroy();
}

static void DestroyCoreEntityWithDestroySystem(CoreEntity entity)
{
    core.TellNow<Destroyed>();
    entity.Destroy();
}

DestroyFeature::DestroyFeature() : Feature("DestroyFeature")
{
    React<Added<Destroyed>, DestroyGameEntityWithDestroySystem>();
    React<Added<Destroyed>, DestroyCoreEntityWithDestroySystem>();
}
