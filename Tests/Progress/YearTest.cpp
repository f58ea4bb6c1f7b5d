/*
 * Sets the server's clock to chosen days of 2028, restarts the client for each and checks which
 * festival it derives from the date, including days without one.
 */
#include "Features/Common/LifeCycleFeature/Components.h"
#include "Features/Progress/FestivalsFeature/Components.h"
#include "Tests/Harness/TestServer.h"

namespace {

struct Year : OnlineWorld {
    // Noon UTC keeps the date clear of both midnights. The clock is set first, so that the
    // restarted client already sees the new day.
    void StartOn(QDate date)
    {
        server.SetClock(date.startOfDay(Qt::UTC).addSecs(12 * 3600));
        Restart();
        core.Set<InternetAvailable>();
        Pass(6);
    }
};

} // namespace

TEST_F(Year, HasFestivalsOnTheirDaysAndNoneBetween)
{
    using enum FestivalMode;
    for (const auto& [month, day, festival] : {std::tuple{1, 1, Christmas}, {1, 20, None}, {2, 14, Valentine}, {3, 20, Nowruz},
             {4, 2, Nowruz}, {5, 5, None}, {7, 1, Summer}, {9, 1, None}, {10, 31, Holloween}, {12, 21, Yalda}, {12, 25, Christmas}}) {
        StartOn({2028, month, day});
        ASSERT_TRUE(core.Has<CurrentFestival>()) << "else festive things would be sold all the year round";
        EXPECT_EQ(core.Get<CurrentFestival>().Mode, festival) << month << '-' << day;
    }
}
