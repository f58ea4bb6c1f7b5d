/*
 * Clears the penalty after a gem purchase or a video ad, and leaves a note in the preferences when
 * the application is paused in a match that would count as abandoned.
 */
#include "Features/Table/LeaveGamePenaltyFeature/LeftTheGameView.h"

#include "Engine/Preferences.h"
#include "Features/Economy/ShopFeature/MarketsService.h"
#include "Features/Promotion/AdFeature/AdvertisementService.h"
#include "Features/Table/LeaveGamePenaltyFeature/LeaveGamePenalty.h"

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
        const QString onlyKeyCounts;
        // Stored at the pause itself, because a paused application may be closed without further
        // notice. The next start then counts the match. `CountPausedGame` tests only whether the
        // key exists.
        if (LeaveGamePenalty::Applies())
            Preferences::Set(LeaveGamePenalty::PausedKey, onlyKeyCounts);
    } else {
        LeaveGamePenalty::CountPausedGame();
    }
}
