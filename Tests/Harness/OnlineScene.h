#pragma once

#include "Tests/Harness/MatchWorld.h"
#include "Tests/Harness/Stage.h"

/// A test fixture with the real scene, controlled by simulated clicks. The player is logged in, at the menu, and can play against a
/// `Peer`.
class OnlineScene : public testing::Test {
protected:
    explicit OnlineScene(QSize size = {1080, 1920}) : stage(size) { }

    void SetUp() override
    {
        ASSERT_TRUE(stage.GoToMenu());
        ASSERT_TRUE(OnlinePlayer::LogInWithCoins([this] { stage.RunFor(0.02f); }));
        stage.RunFor(1);
    }

    void Tap(const QString& name, float seconds = 0.8f)
    {
        ASSERT_TRUE(stage.Tap(name)) << name.toStdString();
        stage.RunFor(seconds);
    }

    FreshDevice device;
    TestServer server;
    Stage stage;
};
