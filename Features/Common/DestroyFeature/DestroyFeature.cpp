#include "Features/AllFeature.h"
#include "Features/Common/DestroyFeature/Components.h"

// An entity may have been marked between two frames, before its listeners could run. They run here, before the entity is destroyed.

static void DestroyGameEntityWithDestroySystem(GameEntity entity)
{
    game.RunListenersNow<Destroyed>();
    entity.Destroy();
}

static void DestroyCoreEntityWithDestroySystem(CoreEntity entity)
{
    core.RunListenersNow<Destroyed>();
    entity.Destroy();
}

/// Destroys the entities that have been marked as `Destroyed` since the previous frame began.
struct DestroyFeature : Feature {
    DestroyFeature() : Feature("DestroyFeature")
    {
        React<Added<Destroyed>, DestroyGameEntityWithDestroySystem>();
        React<Added<Destroyed>, DestroyCoreEntityWithDestroySystem>();
    }
};

static const AllFeature::Registration<DestroyFeature> registration;
