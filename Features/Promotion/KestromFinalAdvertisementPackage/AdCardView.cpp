/*
 * Copies the state of the ad screen into QML properties. The screen calls Changed, which runs
 * Refresh, and one changed signal then updates every binding.
 */
#include "Features/Promotion/KestromFinalAdvertisementPackage/AdCardView.h"

#include "Features/Promotion/KestromFinalAdvertisementPackage/NewAdvertisementMono.h"

#include <cmath>

static AdScreen& ScreenOfAds()
{
    return NewAdvertisementMono::instance().Networks.Screen;
}

void AdCardView::Start()
{
    // The QPointer becomes null when the view is destroyed, so a later call does nothing.
    ScreenOfAds().Changed = [view = QPointer(this)] {
        if (view)
            view->Refresh();
    };
}

void AdCardView::Close()
{
    ScreenOfAds().Close();
}

void AdCardView::Refresh()
{
    const auto* card = ScreenOfAds().Shown();
    _isShown = card != nullptr;
    if (card) {
        const auto left = ScreenOfAds().SecondsLeft();
        _isVideo = card->What == AdScreen::Kind::Video;
        _isConsentForm = card->What == AdScreen::Kind::ConsentForm;
        _motif = card->Motif;
        _secondsLeft = static_cast<int>(std::ceil(left));
        // With 1.2 of 5 seconds left, the view shows 2 seconds and a progress of 1 - 0.24 = 0.76.
        // With none left the progress is 1, without a division.
        _progress = left > 0 ? 1 - left / card->Seconds : 1;
    }
    emit changed();
}
