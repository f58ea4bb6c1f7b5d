/*
 * Requires an empty report from twelve seeded simulations, then feeds Claims notes and coin counts
 * from two devices to check which value it holds each device to.
 */
#include "Tests/Harness/Simulation/Simulation.h"

TEST(Simulation, WhatIsThePlayersStaysHis)
{
    for (int seed = 1; seed <= 12; ++seed)
        EXPECT_EQ(Simulation(seed).Live().toStdString(), "");
}

TEST(Simulation, KnowsWhoseWordCounts)
{
    using enum Claims::Line;
    Claims claims;
    const auto judge = [&](int device, int coins) { return claims.Judge(device, {{"coins", coins}}, Both).join(' ').toStdString(); };
    EXPECT_EQ(judge(0, 500) + judge(1, 500), "");
    claims.Note(0, {{"coins", 400}});
    // Until the first device has had its time, the second one can't know.
    EXPECT_EQ(judge(1, 500), "");
    EXPECT_EQ(judge(0, 400), "");
    EXPECT_EQ(judge(1, 500), "coins: 500 on the device, not 400");

    // After both notes, 600 counts on either device, and 300 is a mismatch even on device 0, which
    // noted it.
    claims.Note(0, {{"coins", 300}});
    claims.Note(1, {{"coins", 600}});
    EXPECT_EQ(judge(0, 600), "");
    EXPECT_EQ(judge(1, 600), "");
    EXPECT_EQ(judge(0, 300), "coins: 300 on the device, not 600");
}
