#include "Tests/Harness/Simulation/Simulation.h"

TEST(Simulation, NoPlayerLosesOrDoublesAnything)
{
    // The last two seeds cover a full disk and a reinstallation after a purchase.
    for (const int seed : {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 714, 8'000'193})
        EXPECT_EQ(Simulation(seed).Live().toStdString(), "");
}

TEST(Simulation, AddsUpTheChangesOfANewInstallation)
{
    ExpectedBelongings expected;
    const auto judge = [&](int coins) { return expected.CheckAndAdopt({{"coins", coins}}).join(' ').toStdString(); };
    EXPECT_EQ(judge(5000), "");
    // One of the back ends has all the coins.
    expected.FallBackTo({{"coins", 5000}}, {{"coins", 300}});
    expected.ApplyChange({{"coins", 500}}, {{"coins", 600}});
    EXPECT_EQ(judge(600), "coins: 600 on the device, not 5100");
    expected.ApplyChange({{"coins", 600}}, {{"coins", 650}});
    // Neither back end has all the coins.
    expected.FallBackTo({{"coins", 600}}, {{"coins", 300}});
    expected.ApplyChange({{"coins", 500}}, {{"coins", 400}});
    EXPECT_EQ(judge(200), "");
    EXPECT_EQ(judge(500), "coins: 500 on the device, not 200");
}
