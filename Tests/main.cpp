#include "Engine/Configuration.h"
#include "Engine/Preferences.h"
#include "Engine/Random.h"
#include "Features/Progress/AchievementFeature/AchievementService.h"
#include "Scenes/Application.h"

#include <gtest/gtest.h>

namespace {

/// Resets the random numbers, settings and preferences before each test, because earlier tests may have changed them.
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
    // Disable achievements, because their rewards would change the balances that tests check, and some of them depend on the time of day.
    // `ScopedAchievements` enables them.
    AchievementService::AchievementUiList.clear();
    return RUN_ALL_TESTS();
}
