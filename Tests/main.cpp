#include "Engine/Configuration.h"
#include "Engine/Preferences.h"
#include "Engine/Random.h"
#include "Features/Progress/AchievementFeature/AchievementService.h"
#include "Scenes/Application.h"

#include <gtest/gtest.h>

namespace {

/// Gives every test the same random numbers, settings and empty preferences, whatever ran before.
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
    // Disable achievements, because their rewards would change the balances that tests check. Some of them depend on the time of day. See
    // `ScopedAchievements`.
    AchievementService::AchievementUiList.clear();
    return RUN_ALL_TESTS();
}
