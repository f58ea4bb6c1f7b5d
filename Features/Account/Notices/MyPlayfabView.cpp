/*
 * Turns the events of an upload into the state of a notice. A start is shown at once, while an end
 * goes through `OnUploadEnded` to the coroutine `ShowOutcome`, which shows the outcome for a while
 * and then clears it.
 */
#include "Features/Account/Notices/MyPlayfabView.h"

#include "Features/Account/AccountFeature/PlayerProfile.h"
#include "Features/Account/AccountFeature/PlayfabService.h"
#include "Features/Backend/BackendFeature/BackendStatisticService.h"
#include "Features/Backend/PlayfabFeature/Components.h"

void MyPlayfabView::Start()
{
    Listen<Added<UploadingDataToServerStarted>>(core, [this] {
        IsUploading = true;
        emit changed();
    });
    Listen<Added<UploadingDataToServerFinished>>(core, [this] { OnUploadEnded(Outcomes::Finished); });
    Listen<Added<UploadingDataToServerFailed>>(core, [this] { OnUploadEnded(Outcomes::Failed); });
}

void MyPlayfabView::OnUploadEnded(Outcomes outcome)
{
    // Doesn't emit `changed` yet, so the notice shows "Saving" until `ShowOutcome` sets the outcome.
    IsUploading = false;
    // While one outcome is being shown, another doesn't restart the coroutine and isn't shown
    // itself.
    if (!_showing.IsRunning())
        _showing = ShowOutcome(outcome);
}

Routine MyPlayfabView::ShowOutcome(Outcomes outcome)
{
    // The outcome appears 0.5 seconds after the upload has ended and disappears 3 seconds later,
    // so the coroutine runs for about 3.5 seconds.
    constexpr float secondsOfSaving = 0.5f;
    constexpr float secondsOfOutcome = 3;
    co_await Seconds(secondsOfSaving);
    Outcome = outcome;
    emit changed();
    co_await Seconds(secondsOfOutcome);
    Outcome = Outcomes::None;
    emit changed();
}

void MyPlayfabView::TestSendAndRecieveStatistics(bool isSend)
{
    // If no statistics have been received yet, the second branch does nothing.
    if (isSend)
        BackendStatisticService::SendStatistic(PlayerProfile::Statistics(), {}, {});
    else if (const auto* statistics = core.Holder<Backend>().Find<PlayerStatistics>())
        PlayfabService::ApplyStatisticsFromPlayfab(PlayfabService::Unforced, statistics->value);
}
