#include "Features/Progress/AchievementFeature/AchievementService.h"
#include "Scenes/Application.h"

#include <gtest/gtest.h>

int main(int argc, char** argv)
{
    testing::InitGoogleTest(&argc, argv);
    Application::UseNoDisplay();
    Application application(argc, argv, GameController::BuildType::Charbarg);
    Ecs::OnFault = [](const std::string& what) { ADD_FAILURE() << what; };
    // Their coins, some of which go by the hour of the day, would be in every test's sums. See `Achieving`.
    AchievementService::AchievementUiList.clear();
    return RUN_ALL_TESTS();
}
