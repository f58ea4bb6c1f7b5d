#include "Features/AllFeature.h"
#include "Features/Common/DestroyFeature/Components.h"

// An entity may have been flagged between two frames, so its listeners are told here, before it is destroyed.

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

/// Destroys the entities that were flagged `Destroyed` in the previous frame.
struct DestroyFeature : Feature {
    DestroyFeature() : Feature("DestroyFeature")
    {
        React<Added<Destroyed>, DestroyGameEntityWithDestroySystem>();
        React<Added<Destroyed>, DestroyCoreEntityWithDestroySystem>();
    }
};

static const AllFeature::Registration<DestroyFeature> registration;
