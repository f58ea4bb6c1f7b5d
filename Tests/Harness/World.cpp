#include "Tests/Harness/World.h"

#include "Engine/Configuration.h"
#include "Engine/Frame.h"
#include "Engine/Preferences.h"
#include "Engine/Random.h"
#include "Engine/Tween.h"

World::World()
{
    SceneObject::StandInsAreAllowed = true;
    Configuration::Open();
    Configuration::Set("Realtime/Address", "");
    for (const auto* key : {"Ads/Address", "Analytics/Address", "Push/Address"})
        Configuration::Set(key, "");
    Preferences::Open({});
    Random::Seed(1);
    GameController::instance();
}

World::~World()
{
    Clear();
}

void World::Restart()
{
    Clear();
    GameController::instance();
}

void World::Clear()
{
    Routine::StopAll();
    Tween::StopAll();
    SceneObject::DeleteUnowned();
    core.Clear();
    game.Clear();
}

void World::Step(int frames)
{
    for (int i = 0; i < frames; ++i)
        Frame::Step(frame);
}

void World::Pass(float seconds)
{
    Step(static_cast<int>(seconds / frame));
}
