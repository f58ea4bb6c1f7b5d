#include "Features/AllFeature.h"
#include "Features/Common/DestroyFeature/Components.h"

// Listeners usually run at the end of a frame. These systems may destroy an entity before then, so they first call the pending listeners
// for `Destroyed`.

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
