#pragma once

#include "Features/Common/GameController/GameController.h"

#include <gtest/gtest.h>

/// The whole game without a scene: every feature runs, nothing is drawn, no file is touched. Each test
/// begins with empty contexts, preferences and clock-driven work.
class World : public testing::Test {
protected:
    /// A frame whose length floats hold exactly: half a second is 32 of them.
    static constexpr float frame = 1 / 64.f;

    World();
    ~World() override;

    /// The first one starts the systems.
    void Step(int frames = 1);
    void RunFor(float seconds);
    /// Says whether it came true in time.
    bool RunUntil(const std::function<bool()>& isTrue, float atMost = 60);

    /// As the application is closed and opened again: only the preferences stay.
    void Restart();

private:
    void Begin();

    /// Qt doesn't always show an item again that lies in no other, and the menu comes and goes.
    QQuickItem _scene;
};

/// The same for benchmarks.
class BenchWorld : public World {
    void TestBody() override { }
};
