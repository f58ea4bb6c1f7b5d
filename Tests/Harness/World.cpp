/*
 * Runs the application's features frame by frame for a test, on global state that all tests share.
 * The constructor therefore resets the clock, preferences and random numbers before `Begin`
 * creates the game, and the destructor clears the game. `Restart` leaves the clock and the random
 * numbers as they are.
 */
#include "Tests/Harness/World.h"

#include "Engine/Configuration.h"
#include "Engine/Frame.h"
#include "Engine/Preferences.h"
#include "Engine/Random.h"
#include "Engine/Tween.h"
#include "Features/Common/MetaGameStatesFeature/MenuClass.h"
#include "Tests/Harness/TestEnvironment.h"

World::World()
{
    SceneObject::StandInsAreAllowed = true;
    Configuration::Open();
    TestEnvironment::RedirectConfiguration();
    TestEnvironment::ResetClock();
    Preferences::Open({});
    Random::Seed(1);
    Begin();
}

World::~World()
{
    TestEnvironment::ClearGame();
}

void World::Restart()
{
    TestEnvironment::ClearGame();
    Preferences::DropHeldBackChanges();
    Begin();
}

void World::Begin()
{
    GameController::instance();
    MenuClass::instance().setParentItem(&_scene);
}

void TestEnvironment::ClearGame()
{
    // Routines and tweens stop first, so that none is left running when the objects are deleted.
    Routine::StopAll();
    Tween::StopAll();
    SceneObject::DeleteUnowned();
    core.Clear();
    game.Clear();
}

void World::Step(int frames)
{
    for (int i = 0; i < frames; ++i) {
        TestEnvironment::Step(frame);
        Frame::Step(frame);
    }
}

bool World::RunUntil(const std::function<bool()>& isTrue, float atMost)
{
    for (float passed = 0; passed < atMost && !isTrue(); passed += frame)
        Step();
    return isTrue();
}

void World::RunFor(float seconds)
{
    // Rounds down: 0.3 seconds are 19.2 frames, so 19 run.
    Step(static_cast<int>(seconds / frame));
}
