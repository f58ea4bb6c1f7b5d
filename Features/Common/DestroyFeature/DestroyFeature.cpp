#include "Features/AllFeature.h"
#include "Features/Common/DestroyFeature/Components.h"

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

/// Destroys the entities that were flagged `Destroyed` in the previous frame.
struct DestroyFeature : Feature {
    DestroyFeature() : Feature("DestroyFeature")
    {
        React<Added<Destroyed>, DestroyGameEntityWithDestroySystem>();
        React<Added<Destroyed>, DestroyCoreEntityWithDestroySystem>();
    }
};

static const AllFeature::Place<DestroyFeature> place;
