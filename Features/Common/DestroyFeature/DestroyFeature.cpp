#include "Features/AllFeature.h"
#include "Features/Common/DestroyFeature/Components.h"

// These systems call any pending listeners for `Destroyed` before they destroy the entity. Listeners are usually called at the end of a
// frame, but an entity that was marked between two frames no longer exists then.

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

/// Destroys the entities that are marked as `Destroyed`. This feature runs first in each frame, so an entity that is marked by another
/// feature exists until the next frame.
struct DestroyFeature : Feature {
    DestroyFeature() : Feature("DestroyFeature")
    {
        React<Added<Destroyed>, DestroyGameEntityWithDestroySystem>();
        React<Added<Destroyed>, DestroyCoreEntityWithDestroySystem>();
    }
};

static const AllFeature::Registration<DestroyFeature> registration;
