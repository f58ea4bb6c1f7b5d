#pragma once

#include "Features/Common/GameController/GameController.h"

#include <gtest/gtest.h>

/// A test fixture that runs all features of the application without a scene. Nothing is drawn, and the preferences are only kept in memory.
/// Each test begins with a new player.
class World : public testing::Test {
protected:
    /// The length of a frame in seconds. Floats store it exactly, so half a second is exactly 32 frames.
    static constexpr float frame = 1 / 64.f;

    World();
    ~World() override;

    /// Runs this many frames. The systems start in the first frame after the constructor or `Restart`.
    void Step(int frames = 1);
    void RunFor(float seconds);
    /// Runs the application until `isTrue` returns true or `atMost` seconds have passed. Returns the last result of `isTrue`.
    bool RunUntil(const std::function<bool()>& isTrue, float atMost = 60);

    /// Simulates closing and reopening the application. The application keeps only its preferences.
    void Restart();

private:
    void Begin();

    /// The parent of the menu. Without a parent, newer versions of Qt don't show the menu again after it was hidden.
    QQuickItem _scene;
};

/// A `World` for benchmarks.
class BenchWorld : public World {
    void TestBody() override { }
};
