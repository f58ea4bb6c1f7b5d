#include "Scenes/Application.h"

#include <gtest/gtest.h>

int main(int argc, char** argv)
{
    testing::InitGoogleTest(&argc, argv);
    Application::UseNoDisplay();
    Application application(argc, argv, GameController::BuildType::Charbarg);
    Ecs::OnFault = [](const std::string& what) { ADD_FAILURE() << what; };
    return RUN_ALL_TESTS();
}
