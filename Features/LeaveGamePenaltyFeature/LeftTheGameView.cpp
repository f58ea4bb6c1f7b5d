/*
 * Counts a leave when the player returns to the app after pausing it in a match that carries a
 * penalty. The count is cleared through a gem purchase or a video, both of which end in Forgive.
 */
#include "Features/LeaveGamePenaltyFeature/LeftTheGameView.h"

#include "Engine/Preferences.h"
#include "Features/AdFeature/AdvertisementService.h"
#include "Features/LeaveGamePenaltyFeature/LeaveGamePenalty.h"
#include "Features/OnlineFeatures/Components.h"
#include "Features/ShopFeature/MarketsService.h"

static constexpr auto pausedKey = "leftGameLastTime";

void LeftTheGameView::OnGemClicked()
{
    MarketsService::instance().PurchaseItemFromPlayfabWithGem([this] { Forgive(); }, 1);
}

void LeftTheGameView::OnVideo()
{
    AdvertisementService::ShowVideoAd([this] { Forgive(); });
}

void LeftTheGameView::Forgive()
{
    LeaveGamePenalty::Clear();
    if (Panel)
        Panel->ClosePanel();
}

void LeftTheGameView::OnApplicationPause(bool isPaused)
{
    if (isPaused) {
        // Nothing is counted yet. Only the presence of the key is checked on return.
        if (LeaveGamePenalty::Counts() && !core.Is<SafeToLeave>())
            Preferences::Set(pausedKey, QString());
    } else if (Preferences::Has(pausedKey)) {
        // Deleting the key makes each marked pause count once.
        Preferences::Delete(pausedKey);
        LeaveGamePenalty::AddLeave();
    }
}
