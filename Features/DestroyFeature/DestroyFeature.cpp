/*
 * Destroys an entity of either context once `Destroyed` is added to it. Each context has its own
 * system because `GameEntity` and `CoreEntity` are different types.
 */
#include "Features/DestroyFeature/DestroyFeature.h"

#include "Features/AllFeature.h"
#include "Features/DestroyFeature/Components.h"

static const AllFeature::Place<DestroyFeature> place;

static void DestroyGameEntityWithDestroySystem(GameEntity entity)
{
    entity.Destroy();
}

static void DestroyCoreEntityWithDestroySystem(CoreEntity entity)
{
    entity.Destroy();
}

DestroyFeature::DestroyFeature() : Feature("DestroyFeature")
{
    React<Added<Destroyed>, DestroyGameEntityWithDestroySystem>();
    React<Added<Destroyed>, DestroyCoreEntityWithDestroySystem>();
}
