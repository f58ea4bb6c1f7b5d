#pragma once

#include "Features/Common/GameController/GameController.h"

#include <gtest/gtest.h>

/// A test fixture that runs the whole game without a scene: every feature runs, but nothing is drawn and no file is used. Each test begins
/// without entities, preferences, routines and tweens.
class World : public testing::Test {
protected:
    /// The length of a frame in seconds. Floats store it exactly, so half a second is exactly 32 frames.
    static constexpr float frame = 1 / 64.f;

    World();
    ~World() override;

    /// Runs this many frames. The first frame starts the systems.
    void Step(int frames = 1);
    void RunFor(float seconds);
    /// Runs the game until `isTrue` returns true, but for at most `atMost` seconds. Returns the result of `isTrue`.
    bool RunUntil(const std::function<bool()>& isTrue, float atMost = 60);

    /// Simulates closing and reopening the application. Only the preferences remain.
    void Restart();

private:
    void Begin();

    /// The parent of the menu, which is hidden and shown repeatedly. Without a parent, Qt doesn't always show an item again.
    QQuickItem _scene;
};

/// A `World` for benchmarks.
class BenchWorld : public World {
    void TestBody() override { }
};
