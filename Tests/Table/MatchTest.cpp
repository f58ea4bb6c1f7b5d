#include "Engine/Random.h"
#include "Features/Table/CardsFeature/Components.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Tests/Harness/Stage.h"

#include <gtest/gtest.h>

namespace {

bool PlayToTheEnd(Stage& stage)
{
    const auto fingers = stage.Fingers();
    for (int touches = 0; touches < 20'000 && game.Count<Winner>() == 0; ++touches) {
        Players::TapAsLocal(fingers);
        stage.Tap("Next round");
        stage.Pass(0.2f);
    }
    return game.Count<Winner>() > 0;
}

TEST(RealScene, IsPlayedMatchAfterMatch)
{
    Random::Seed(3);
    {
        Stage stage;
        ASSERT_TRUE(stage.GoToMenu());
        const auto isBackInMenu = [&] { return stage.PassUntil([&] { return stage.Find("Play") != nullptr; }, 20); };

        stage.Tap("Play");
        stage.Tap("Play");
        stage.Pass(3);
        EXPECT_EQ(game.Count<Card>(), 52);
        stage.Tap("Leave");
        stage.Pass(1);
        stage.Tap("Leave");
        ASSERT_TRUE(isBackInMenu()) << "after leaving";
        EXPECT_EQ(game.Count<Card>(), 0);

        for (int match = 1; match <= 2; ++match) {
            stage.Tap("Play");
            stage.Pass(3);
            ASSERT_TRUE(PlayToTheEnd(stage)) << "match " << match;
            ASSERT_TRUE(isBackInMenu()) << "after match " << match;
        }
    }
    core.Clear();
    game.Clear();
}

} // namespace
