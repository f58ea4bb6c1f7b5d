/*
 * Keeps the daily reward window in step with the reward entities. A new or changed offer rebuilds
 * the rows and opens the window once the menu is free. A claim takes the opposite way: the video
 * creates `ClickOnDailyRewardReceived`, and the resulting `DailyRewardReceived` refreshes and
 * closes the window.
 */
#include "Features/Progress/DailyReward_ConsecutiveFeature/DailyReward_ConsecutiveView.h"

#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Progress/AchievementFeature/Components.h"
#include "Features/Progress/DailyReward_ConsecutiveFeature/Components.h"
#include "Features/Progress/DailyReward_ConsecutiveFeature/LastClaim.h"
#include "Features/Promotion/AdFeature/AdvertisementService.h"

static constexpr auto windowName = "daily-reward";

static int CurrentRewardDay()
{
    if (const auto* offer = core.Find<DailyReward_Consecutive>())
        return offer->day;
    // Without an offer, the day comes from the arrival days, limited to the table: 0 gives day 1,
    // and 8 gives day 5.
    return std::clamp(ValueOf<NumberOfConsecutiveArrivalDays>(), 1, DailyRewards.back().day);
}

static Routine OpenWhenMenuIsFree()
{
    co_await Until(Windows::IsMenuFree);
    Windows::Open(windowName);
}

void DailyReward_ConsecutiveView::Start()
{
    Refresh();
    Listen<Added<NumberOfConsecutiveArrivalDays>>(core, [this] { Refresh(); });
    Listen<Added<DailyReward_Consecutive>>(core, [this] {
        Refresh();
        // Held in a member so that `OnClosed` can stop it while it still waits for the menu.
        _opening = OpenWhenMenuIsFree();
    });
    Listen<Added<DailyRewardReceived>>(core, [this] {
        Refresh();
        Windows::Close(windowName);
    });
}

void DailyReward_ConsecutiveView::Refresh()
{
    const auto currentDay = CurrentRewardDay();
    IsClaimable = core.Is<DailyRewardClaimable>();
    IsOverForToday = !IsClaimable && LastClaim::IsToday();
    QList<QVariantMap> rows;
    for (const auto& [day, type, amount] : DailyRewards) {
        // With day 3 offered, rows 1 and 2 count as claimed, and row 3 joins them once it is
        // claimed.
        const auto isCurrent = day == currentDay;
        rows.append({
            {"id", day},
            {"isGem", type == RewardType::Gem},
            {"amount", amount},
            {"isToday", isCurrent && (IsClaimable || IsOverForToday)},
            {"isClaimable", isCurrent && IsClaimable},
            {"isClaimed", day < currentDay || (isCurrent && IsOverForToday)},
        });
    }
    _days.Show(rows);
    emit changed();
}

void DailyReward_ConsecutiveView::ClickOnClaimReward()
{
    AdvertisementService::ShowReadyVideoAd([] { core.Create<ClickOnDailyRewardReceived>(); });
}
