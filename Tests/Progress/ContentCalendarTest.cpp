/*
 * Plays through the content of a year by moving the test server's clock and restarting the
 * application on each date. The fixture collects pass rewards and weekly offers, and the yearly
 * test also unlocks bundles, so later dates meet a player who already owns them. The other tests
 * check which bundle or festival is active on chosen days.
 */
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Common/LifeCycleFeature/Components.h"
#include "Features/Economy/BundlesFeature/BundlesService.h"
#include "Features/Economy/Catalogues/Catalogue.h"
#include "Features/Economy/WeeklyOfferFeature/Components.h"
#include "Features/Progress/BattlePass_V2Feature/BP2Rewards.h"
#include "Features/Progress/BattlePass_V2Feature/BP2Service.h"
#include "Features/Progress/BattlePass_V2Feature/BP2View.h"
#include "Tests/Harness/TestServer.h"

#include <set>

namespace {

/// A test fixture that can start the application on any date, claim the rewards of the battle pass, and unlock the weekly offers.
struct ContentCalendar : OnlineWorld {
    void StartOn(QDate date)
    {
        // Noon in UTC falls on the same date in time zones less than twelve hours away.
        server.SetClock(date.startOfDay(Qt::UTC).addSecs(12 * 3600));
        Restart();
        core.Set<InternetAvailable>();
        RunFor(6);
    }

    /// Returns the number of items in the battle pass. Items that the player already owns are replaced by other rewards, so they aren't
    /// counted.
    static int CountNewInPass()
    {
        return static_cast<int>(std::ranges::count_if(core.All<BP2Reward>(), [](CoreEntity reward) {
            const auto type = reward.Get<BP2Reward>().RewardType;
            return BP2Rewards::ItemKindOf(type) || BP2Rewards::CardPartOf(type);
        }));
    }

    void FinishPass()
    {
        // Sets the pass and the top level without a purchase. Each click must succeed, so this
        // works once per season, before anything is claimed.
        core.Holder<BP2>().Replace<BP2Type>(BP2UnlockType::Premium);
        core.Replace<BP2Level>(BP2Service::MaxLevel);
        for (int level = 0; level <= BP2Service::MaxLevel; ++level)
            for (const auto isPremium : {false, true})
                EXPECT_TRUE(BP2View::OnRewardClicked(level, isPremium)) << level;
        RunFor(1);
    }

    /// Unlocks this week's offers. Returns whether any of them was new to the player.
    bool TakeOffers()
    {
        const auto offers = core.All<WeeklyOffer>();
        // Must be evaluated before the loop below unlocks the offers, or none would count as new.
        const auto isNew = std::ranges::any_of(offers, [](CoreEntity item) { return !item.Is<Unlocked>(); });
        for (const auto item : offers)
            item.Set<Unlocked>();
        Step(3);
        return isNew;
    }
};

} // namespace

TEST_F(ContentCalendar, OffersNewItemsThroughoutTheYear)
{
    std::vector<BP2Event> passes;
    std::set<int> months;
    int weeksWithSomethingNew = 0;
    // Steps of seven days give 53 starts, the last on 19 January 2028.
    for (QDate date(2027, 1, 20); date < QDate(2028, 1, 20); date = date.addDays(7)) {
        StartOn(date);
        ASSERT_TRUE(core.Has<BP2Level>()) << date.toString().toStdString();
        // A pass is counted when the event differs from the previous one. Its new items must be
        // counted before `FinishPass` makes them owned.
        if (const auto event = BP2Service::RunningEvent(); passes.empty() || passes.back() != event) {
            passes.push_back(event);
            EXPECT_GE(CountNewInPass(), 6) << BP2Service::NameOf(event).toStdString();
            FinishPass();
        }
        // True on the first visited date of a month. The set ignores the year, so January 2028
        // isn't checked again.
        if (months.insert(date.month()).second) {
            ASSERT_TRUE(BundlesService::CurrentBundle()) << date.month();
            EXPECT_EQ(BundlesService::CurrentBundle()->Items.size(), 3u);
            for (const auto& [kind, id] : BundlesService::CurrentBundle()->Items)
                EXPECT_FALSE(Catalogue::IsOwned(kind, id)) << id;
            BundlesService::UnlockCurrentBundle(BundleUnlockType::RealMoney);
            RunFor(1);
        }
        weeksWithSomethingNew += TakeOffers();
    }
    EXPECT_EQ(passes.size(), 6u);
    EXPECT_GE(weeksWithSomethingNew, 22);
}

TEST_F(ContentCalendar, HasANewBundleFromTheFirstOfEachMonth)
{
    // The month decides, not the day of the year: day 60 is 1 March in 2027 with bundle 5, but 29
    // February in 2028 with bundle 4.
    for (const auto& [year, month, day, bundle] :
        {std::tuple{2027, 1, 1, 3}, {2027, 2, 28, 4}, {2027, 3, 1, 5}, {2028, 2, 29, 4}, {2028, 3, 1, 5}, {2028, 12, 31, 12}}) {
        StartOn({year, month, day});
        EXPECT_EQ(ValueOf<CurrentActiveBundle>(), bundle) << year << '-' << month << '-' << day;
    }
}

TEST_F(ContentCalendar, HasFestivalsOnlyOnTheirDays)
{
    using enum FestivalMode;
    // Christmas spans the new year, so it is expected in both January and December. Between
    // festivals the component remains, with the mode None.
    for (const auto& [month, day, festival] : {std::tuple{1, 1, Christmas}, {1, 20, None}, {2, 14, Valentine}, {3, 20, Nowruz},
             {4, 2, Nowruz}, {5, 5, None}, {7, 1, Summer}, {9, 1, None}, {10, 31, Holloween}, {12, 21, Yalda}, {12, 25, Christmas}}) {
        StartOn({2028, month, day});
        ASSERT_TRUE(core.Has<CurrentFestival>()) << "else festive things would be sold all the year round";
        EXPECT_EQ(core.Get<CurrentFestival>().Mode, festival) << month << '-' << day;
    }
}

TEST_F(ContentCalendar, AnUnknownFestivalDoesNotEndAKnownOne)
{
    // Both entries cover 10 January, and the unknown name comes last. It must be skipped, not read
    // as the end of Summer.
    server.TitleSetup.Set("Festivals", "Summer,1,365|Somer,1,365");
    StartOn({2028, 1, 10});
    EXPECT_EQ(ValueOf<CurrentFestival>(), FestivalMode::Summer);
}
