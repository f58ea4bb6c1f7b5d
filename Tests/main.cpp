#include "Engine/Configuration.h"
#include "Engine/Preferences.h"
#include "Engine/Random.h"
#include "Features/Progress/AchievementFeature/AchievementService.h"
#include "Scenes/Application.h"

#include <gtest/gtest.h>

namespace {

/// With the same chance and settings and without preferences, whatever ran before.
struct EveryTestBeginsAlike : testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo&) override
    {
        Configuration::Open();
        Preferences::Open({});
        Random::Seed(1);
    }
};

} // namespace

int main(int argc, char** argv)
{
    testing::InitGoogleTest(&argc, argv);
    testing::UnitTest::GetInstance()->listeners().Append(new EveryTestBeginsAlike);
    Application::DrawOffScreen();
    Application application(argc, argv, GameController::BuildType::Charbarg);
    Ecs::OnFault = [](const std::string& what) { ADD_FAILURE() << what; };
    // Their coins, some of which go by the hour of the day, would be in every test's sums. See `ScopedAchievements`.
    AchievementService::AchievementUiList.clear();
    return RUN_ALL_TESTS();
}
