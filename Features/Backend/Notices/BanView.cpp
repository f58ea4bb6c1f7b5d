/*
 * Shows a ban with its reason and remaining days, and counts the player's bans. The count waits
 * until the player's statistics have been loaded, because the account may know of more bans than
 * this device.
 */
#include "Features/Backend/Notices/BanView.h"

#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/BackendStatisticService.h"
#include "Features/Backend/PlayfabFeature/Components.h"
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
    Windows::Interrupt("ban");

    // The account knows how many there were.
    GameController::DoActionWithDelay(
        [] { return core.Holder<Backend>().Has<PlayerStatistics>(); }, [reason = ban.Reason] { Count(reason); });
}

/// The same ban comes again at every start.
void BanView::Count(const QString& reason)
{
    // Only a reason that differs from the last one counts as a new ban.
    if (Preferences::Text("BanReason") == reason)
        return;
    // The larger count wins: with 1 on the device and 3 in the account, the new ban is number 4.
    const auto times = std::max(Preferences::Int("BanTimes"), BackendStatisticService::Stored("BanTimes")) + 1;
    Preferences::Set("BanTimes", times);
    Preferences::Set("BanReason", reason);
    BackendStatisticService::SendStatistic({{"BanTimes", times}});
}

void BanView::Quit()
{
    AppLifeCycleService::ApplicationQuit();
}
