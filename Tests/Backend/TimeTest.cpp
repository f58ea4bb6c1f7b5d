/*
 * Tests how dates are parsed and calculated, and how the application keeps game time, which runs
 * 3:30 ahead of UTC. The Dates tests need no server. The ServerClock tests run against a local
 * one, whose clock and failures they set. They let time pass with RunFor and then look at PfabTime
 * or at features that depend on it, such as bans, offers and penalties.
 */
#include "Engine/Clock.h"
#include "Engine/Device.h"
#include "Engine/Preferences.h"
#include "Features/Account/AccountFeature/Components.h"
#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"
#include "Features/Common/MyCustomScripts/Components.h"
#include "Features/Economy/Catalogues/Components.h"
#include "Features/Economy/ShopFeature/ServerBalance.h"
#include "Features/Economy/WeeklyOfferFeature/Components.h"
#include "Features/Progress/BattlePass_V2Feature/BP2Service.h"
#include "Features/Table/LeaveGamePenaltyFeature/LeaveGamePenalty.h"
#include "Features/Table/LeaveGamePenaltyFeature/LeftTheGameView.h"
#include "Tests/Harness/TestServer.h"

namespace {

using PlayfabTimeService::Parse;

// In game time, this is already 00:15:10 on 8 March.
const QDateTime evening({2024, 3, 7}, {20, 45, 10}, Qt::UTC);

std::string Text(const VlDateTime& date)
{
    return date.ToNewString().toStdString();
}

class Dates : public World { };

TEST_F(Dates, AreReadInManyFormats)
{
    core.Replace<PlayfabTime>(evening);
    // Fields that can't be read come from the current game time: "2021-x-40 1:y:3" keeps its year,
    // hour and second, and takes month 3, day 8 and minute 15. A date alone gets midnight, but
    // with a word before it, it gets the current time. 30 February is kept as written.
    const std::pair<const char*, const char*> cases[] = {
        {"2023-02-30 09:05:00", "2023-02-30 09:05:00"},
        {"2023-12-31 23:59:59Z ", "2023-12-31 23:59:59"},
        {"7/3/2021 9:05:00", "2021-03-07 09:05:00"},
        {"12/25/2024 1:05:03 PM", "2024-12-25 13:05:03"},
        {"2021-01-02 12:30 PM", "2021-01-02 12:30:10"},
        {"2021-01-02", "2021-01-02 00:00:00"},
        {"until 2021-01-02", "2021-01-02 00:15:10"},
        {"2021-x-40 1:y:3", "2021-03-08 01:15:03"},
        {"", "2024-03-08 00:15:10"},
    };
    for (const auto& [input, date] : cases)
        EXPECT_EQ(Text(Parse(input)), date) << input;
}

TEST_F(Dates, FollowTheCalendar)
{
    EXPECT_EQ(Text(VlDateTime{2024, 2, 28}.AddDays(1)), "2024-02-29 00:00:00");
    EXPECT_EQ(Text(VlDateTime{2024, 1, 31}.AddDays(30)), "2024-03-01 00:00:00");
    EXPECT_EQ(Text(VlDateTime{2024, 2, 30}.AddDays(30)), "2024-03-31 00:00:00");
    // 366 days lead to 15 February 2025, because 29 February 2024 lies between; the other 29 lead
    // to 16 March.
    EXPECT_EQ(Text(VlDateTime{2024, 2, 15}.AddDays(395)), "2025-03-16 00:00:00");
    EXPECT_EQ(Text(VlDateTime{2024, 12, 31, 23}.AddHours(25)), "2025-01-02 00:00:00");
    EXPECT_EQ(Text(VlDateTime{2024, 6, 30, 23, 50}.AddMinutes(75)), "2024-07-01 01:05:00");
    EXPECT_EQ((VlDateTime{2024, 3, 1}.DayOfYear()), 60);
    // In 2023, 30 February is the same day as 2 March, so the hours decide, 12 against 11.
    // Comparing month by month would give the opposite.
    EXPECT_GT((VlDateTime{2023, 2, 30, 12}), (VlDateTime{2023, 3, 2, 11}));

    const QDate start(1999, 11, 30);
    // The steps of 37 days run from 1998 into 2101, across the leap year 2000 and the common year
    // 2100. Hour 23 in the argument must not take a day off the difference.
    for (auto day = start.addDays(-400); day.year() < 2102; day = day.addDays(37))
        ASSERT_EQ(VlDateTime::Of(day.startOfDay(Qt::UTC)).DaysBetween({1999, 11, 30, 23}), start.daysTo(day));

    EXPECT_EQ(Parse("2024-03-01 01:00:05").Subtract(Parse("2024-02-29 23:30:10")), 5395);
    EXPECT_EQ(Parse("2023-12-31 23:59:59").Subtract(Parse("2024-01-01 00:00:00")), -1);
}

class ServerClock : public OnlineWorld { };

TEST_F(ServerClock, ContinuesFromALateServerTime)
{
    server.Fail("/Client/Login", Local::Failure::Delay(8), 1);
    server.SetClock(evening);
    RunFor(20);
    EXPECT_LE(std::abs(core.Get<PlayfabTime>().PfabTime.secsTo(server.Now())), 1);
    EXPECT_TRUE(VlDateTime::Now().ToNewString().startsWith("2024-03-08 00:15:"));

    server.SetClock(evening.addDays(2));
    // Only a new server time can turn day 8 into day 10 within half a second. For the server it is
    // 9 March, 20:45 UTC, which is 00:15 on the 10th in game time.
    SceneObject::PauseAll(false);
    RunFor(0.5f);
    EXPECT_EQ(VlDateTime::Now().Day, 10);
}

TEST_F(ServerClock, RunsDuringSleepAndIsSetAgainAfterwards)
{
    RunFor(1);
    const auto requests = server.Requests("/Client/GetTime");
    server.SetClock(server.Now().addSecs(30'000));
    // The server's clock moves 30,000 seconds but the device sleeps 29,990, so the continued clock
    // is 10 seconds behind until the one new request is answered.
    Clock::AddSleep(29'990);
    Step();
    EXPECT_NEAR(core.Get<PlayfabTime>().PfabTime.secsTo(server.Now()), 10, 1);
    RunFor(1);
    EXPECT_NEAR(core.Get<PlayfabTime>().PfabTime.secsTo(server.Now()), 0, 1);
    EXPECT_EQ(server.Requests("/Client/GetTime"), requests + 1);
}

TEST_F(ServerClock, OverridesAWrongDeviceClock)
{
    // On the application's clock, it is 3:30 on 7 July, the last day of the Summer event and of week 26.
    server.SetClock(QDateTime({2025, 7, 7}, {0, 0}, Qt::UTC));
    server.TitleSetup.Set("BP2", "Chinese,1,159|Summer,159,189|Nowruz,189,365");
    server.TitleSetup.Set("WeeklyOfferMessage", "22-1-7|26-1-8|27-1-9|30-1-7");
    server.Fail("/Client/GetTime", Local::Failure::Delay(1));
    for (const auto daysAhead : {0, -30, 30}) {
        SCOPED_TRACE(daysAhead);
        // With the device 30 days ahead, a membership until 20 July would look expired; 30 days
        // behind, one that ended on 6 July would look valid, and 7 June would fall into the
        // Chinese event.
        Device::TestClock = [this, daysAhead] { return server.Now().addDays(daysAhead).toOffsetFromUtc(11 * 3600); };
        for (const auto isMember : {false, true}) {
            const QString end = isMember ? "2025-07-20 12:00:00" : "2025-07-06 12:00:00";
            Preferences::Set("PlusExpirationDate", end);
            server.PlayFab().SetUserData(server.MyPlayFabId(), {{"PlusDate", end}, {"BanMessage", end + "|rude"}});
            server.Nakama().SetObject(server.MyNakamaId(), "UserData", "Charbarg", Json::Object());
            Restart();
            RunFor(3);
            EXPECT_EQ(core.Is<PlusAccount>(), isMember);
            EXPECT_EQ(Preferences::Has("PlusExpirationDate"), isMember);
            EXPECT_EQ(core.Has<Ban>(), isMember);
            EXPECT_EQ(BP2Service::RunningEvent(), BP2Event::Summer);
            ASSERT_EQ(core.Count<WeeklyOffer>(), 1u);
            EXPECT_EQ(core.All<WeeklyOffer>().front().Get<CatalogueEntry>().Id, 8);
        }
    }
}

TEST_F(ServerClock, FallsBackToTheDeviceClockWithoutPlayFab)
{
    server.Fail("/Client/", Local::Failure::Silence());
    RunFor(12);
    EXPECT_TRUE(core.Has<BP2>());
}

TEST_F(ServerClock, DecidesTheDayOfTheLeavePenalty)
{
    server.SetClock(server.Now().addDays(3));
    // The record holds the day and two leaves. The match that was left while paused adds one,
    // which gives 3, provided that the application also takes the day from the server's time.
    Preferences::Set("LeftMatchToday", QString("%1-2").arg(PlayfabTimeService::GameTimeOf(server.Now()).Day));
    // Simulate that the application was closed during another match.
    Preferences::Set(LeaveGamePenalty::PausedKey, QString());
    LeftTheGameView::instance();
    Step();
    SceneObject::PauseAll(false);
    RunFor(1);
    EXPECT_EQ(LeaveGamePenalty::LeavesToday(), 3);
}

TEST_F(ServerClock, DoesNotBlockPaymentsWhileItIsUnreachable)
{
    server.PlayFab().SetStatistics(server.MyPlayFabId(), {{"Gem", 500}});
    for (const auto* path : {"/Client/GetTime", "get_time"})
        server.Fail(path, Local::Failure::Silence());
    RunFor(2);
    auto isPaid = false;
    ServerBalance::Spend(ServerBalance::Currency::Gem, 100, [&] { isPaid = true; });
    RunFor(8);
    EXPECT_TRUE(isPaid);
}

TEST_F(ServerClock, IsRequestedLessAndLessOftenUntilItArrives)
{
    const auto withoutTime = Local::Failure::Change([](Json& answer) { answer.GetOrAdd("data").Remove("Time"); });
    // An answer that arrives without "Time" must count as a failure too, or the requests would
    // stop.
    for (const auto& failure : {Local::Failure::Error(), withoutTime}) {
        server.Fail("/Client/GetTime", failure);
        server.Fail("get_time", Local::Failure::Error());
        Restart();
        const auto before = server.Requests("/Client/GetTime");
        RunFor(18);
        EXPECT_EQ(server.Requests("/Client/GetTime") - before, 6);
        // ClockIsSet doesn't mean that a server time has arrived: after these failures it is set
        // while PlayfabTime is still missing.
        EXPECT_TRUE(core.Is<ClockIsSet>() && !core.Has<PlayfabTime>());
    }
    server.StopFailing();
    RunFor(20);
    EXPECT_TRUE(core.Has<PlayfabTime>());
}

} // namespace
