#include "Features/Account/Notices/BanView.h"

#include "Engine/Preferences.h"
#include "Features/Account/AccountFeature/Components.h"
#include "Features/Backend/BackendFeature/BackendStatisticService.h"
#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/LifeCycleFeature/AppLifeCycleService.h"
#include "Features/Common/MyCustomScripts/Windows.h"

void BanView::Start()
{
    Listen<Added<Ban>>(core, [this](CoreEntity entity) { OnBan(entity.Get<Ban>()); });
}

void BanView::OnBan(const Ban& ban)
{
    _reason = ban.Reason;
    _daysLeft = ban.ExpirationTime.DaysBetween(VlDateTime::Now());
    emit changed();
    Windows::OpenUrgently("ban");

    // The account's statistics contain the number of earlier bans, so wait for them.
    const auto hasStatistics = [] { return core.Holder<Backend>().Has<PlayerStatistics>(); };
    GameController::DoActionWithDelay(hasStatistics, [ban] { CountOnce(ban); });
}

/// Counts the ban if the previous one has expired or had a different reason. Otherwise, it is the same ban, which is received whenever the
/// application starts.
void BanView::CountOnce(const Ban& ban)
{
    const auto lastEnd = Preferences::Text("BanEnd");
    const auto isLastBanOver = !lastEnd.isEmpty() && VlDateTime::Now().BiggerThan(PlayfabTimeService::Parse(lastEnd));
    const auto hasSameReason = Preferences::Text("BanReason") == ban.Reason;
    const auto isLastBanAgain = hasSameReason && !isLastBanOver;
    Preferences::Set("BanEnd", ban.ExpirationTime.ToNewString());
    if (isLastBanAgain)
        return;
    const auto times = std::max(Preferences::Int("BanTimes"), BackendStatisticService::Stored("BanTimes")) + 1;
    Preferences::Set("BanTimes", times);
    Preferences::Set("BanReason", ban.Reason);
    BackendStatisticService::SendStatistic({{"BanTimes", times}});
}

void BanView::Quit()
{
    AppLifeCycleService::ApplicationQuit();
}
