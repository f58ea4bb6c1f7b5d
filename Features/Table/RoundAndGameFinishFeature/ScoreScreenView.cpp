/*
 * Opens the score screen after a round or a match, reveals it in steps, and offers a video ad when
 * a weekly rating is shown. The components for the two results lead to `OnRoundFinish` and
 * `OnGameFinish`, which set the flags for QML and then hand over to `OpenSoon`. That coroutine
 * lives in `_opening`, so closing the screen can also cancel an opening that is still waiting. The
 * rating takes a separate path: `ShowWeeklyRating` compares the two stored values, and
 * `OfferVideo` picks the reward from the result. Emit `changed` after changing a field that QML
 * reads.
 */
#include "Features/Table/RoundAndGameFinishFeature/ScoreScreenView.h"

#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Common/SharedServices/ParticleService.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Progress/MMRFeature/Components.h"
#include "Features/Progress/MMRFeature/RatedMatch.h"
#include "Features/Progress/WeeklyMMR_V2Feature/Components.h"
#include "Features/Promotion/AdFeature/AdvertisementService.h"
#include "Features/Promotion/AdFeature/Components.h"
#include "Features/Promotion/AnalyticsFeature/AnalyticsService.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/ResetTableFeature/BackButtonManager.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/StartGameFeature/Components.h"

#include <algorithm>
#include <cstdlib>

void ScoreScreenView::Start()
{
    // Stops the coroutine before closing the panel. Otherwise, an opening that is still waiting
    // could bring the panel up again after its component is gone.
    const auto close = [this] {
        _opening.Stop();
        if (ScoreScreenPanel)
            ScoreScreenPanel->ClosePanel();
    };
    Listen<Added<OnRoundFinishScoreScreen>>(game, [this] { OnRoundFinish(); });
    Listen<Removed<OnRoundFinishScoreScreen>>(game, close);
    Listen<Added<OnGameFinishScoreScreen>>(game, [this] { OnGameFinish(); });
    Listen<Removed<OnGameFinishScoreScreen>>(game, close);
    Listen<Added<GameFinish>>(game, [this] { ShowWeeklyRating(); });
    Listen<Added<StartGame>>(game, [this] { HideWeeklyRating(); });
}

int ScoreScreenView::WinningTotal() const
{
    return GameModes::CurrentTraits().WinningTotal;
}

void ScoreScreenView::OnMenuClicked()
{
    BackButtonManager::instance().ReturnToMenuNow();
}

void ScoreScreenView::OnRoundFinish()
{
    // The match result takes precedence. If its component already exists, a round result must not
    // clear `_isGameFinish` or bring back the button for the next round.
    const auto isMatchResultShown = game.Is<OnGameFinishScoreScreen>();
    if (!isMatchResultShown) {
        _isGameFinish = false;
        _hasNextRoundButton = GameModes::CurrentMode() == GameMode::OfflineMatch;
    }
    emit changed();
    _opening = OpenSoon();
}

void ScoreScreenView::OnGameFinish()
{
    _isGameFinish = true;
    _hasNextRoundButton = false;
    // If `GameFinish` already exists, its own listener takes care of the rating. If not, the
    // rating is requested here, so that it is set before the screen opens.
    const auto hasGameFinishShownRating = game.Is<GameFinish>();
    if (!hasGameFinishShownRating)
        ShowWeeklyRating();
    emit changed();
    _opening = OpenSoon();
}

Routine ScoreScreenView::OpenSoon()
{
    // A panel that is still up from the round result keeps the parts that it already shows.
    // Otherwise, the sequence starts again with the score alone.
    const auto isOpenSinceRoundFinish = IsOnScoreScreenPanel();
    if (!isOpenSinceRoundFinish)
        ShowPartsUpTo(Score);
    co_await AdvertisementService::SecondsWithoutAd(1);
    // These conditions are checked after the wait, because the panel can disappear or the player
    // can give up in the meantime.
    if (!ScoreScreenPanel || BackButtonManager::instance().HasGivenUp())
        co_return;
    // The request is destroyed before the ad is shown, so that the next score screen doesn't show
    // a banner for the same request.
    if (core.Is<PlayBannerAd>()) {
        core.Destroy<PlayBannerAd>();
        AdvertisementService::ShowBannerAd();
        constexpr float untilAdIsOver = 0;
        co_await AdvertisementService::SecondsWithoutAd(untilAdIsOver);
    }
    ScoreScreenPanel->OpenPanel();
    if (Seats::SeatOf(Seats::LocalId()).Is<Winner>())
        ParticleService::instance().Play("Happy");
    for (const auto part : {Rewards, Buttons}) {
        co_await AdvertisementService::SecondsWithoutAd(0.5f);
        // The parts only ever grow here. If the panel already shows `Buttons` (2), the step for
        // `Rewards` (1) yields max(1, 2) = 2, so the buttons don't vanish and reappear. `_shown`
        // is read after each wait to get its current value.
        const auto partAlreadyShown = _shown;
        ShowPartsUpTo(std::max(part, partAlreadyShown));
    }
}

void ScoreScreenView::ShowPartsUpTo(Part part)
{
    _shown = part;
    emit changed();
}

void ScoreScreenView::ShowWeeklyRating()
{
    const auto rating = core.Holder<WeeklyMMR>();
    // Both `GameFinish` and the match result can lead here, so the flag keeps the second call from
    // making another offer. Without a stored rating from before the match, there is nothing to
    // compare.
    if (_hasWeeklyRating || !rating.Has<WeeklyMMrBeforeGameStart>())
        return;
    after = rating.Get<WeeklyMMR>().value;
    before = rating.Get<WeeklyMMrBeforeGameStart>().value;
    const auto change = after - before;
    DebugService::LogError(QString("diff: %1").arg(change));
    // Integer division rounds towards zero. A fall from 1200 to 1175 gives -25 / 2 = -12, which
    // counts as a loss to halve. A loss of a single point gives 0, so it is treated like a gain
    // and leads to the gem offer.
    const auto halfOfChange = change / 2;
    const auto hasLossToHalve = halfOfChange < 0;
    mmrValueForVid = halfOfChange;
    _hasWeeklyRating = true;
    OfferVideo(hasLossToHalve);
    emit changed();
}

void ScoreScreenView::OfferVideo(bool hasLossToHalve)
{
    // After a loss has been halved, the next loss gets no video offer, but it resets the flag, so
    // the loss after that can be halved again. Matches without a loss to halve leave the flag
    // alone and offer gems.
    const auto hasHalvedPreviousLoss = watchedMMRVideo;
    const auto mayHalveThisLoss = !hasHalvedPreviousLoss;
    Vid_gem = !hasLossToHalve;
    Vid_mmr = hasLossToHalve && mayHalveThisLoss;
    if (hasLossToHalve)
        watchedMMRVideo = false;
    if (Vid_gem)
        AnalyticsService::SendCustomEvent("videoGem_Offered");
    else if (Vid_mmr)
        AnalyticsService::SendCustomEvent("videoMMR_Offered");
}

void ScoreScreenView::HideWeeklyRating()
{
    _hasWeeklyRating = Vid_mmr = Vid_gem = false;
    emit changed();
}

void ScoreScreenView::OnVidMMR()
{
    AdvertisementService::ShowVideoAd([this] { GiveHalfOfWeeklyLossBack(); });
}

void ScoreScreenView::GiveHalfOfWeeklyLossBack()
{
    // The stored half is negative when this video is offered, so -12 becomes an increase of 12.
    // The season rating gets a fixed amount that doesn't depend on the loss.
    const auto halfOfWeeklyLoss = std::abs(mmrValueForVid);
    constexpr int fixedSeasonRatingForVideo = 10;
    watchedMMRVideo = true;
    Vid_mmr = false;
    core.Create<WeeklyMMRUpdater>(halfOfWeeklyLoss);
    core.Create<MMRUpdater>(fixedSeasonRatingForVideo);
    AnalyticsService::SendCustomEvent("videoMMR_Watched");
    emit changed();
    // Creating the updaters doesn't change `after`. The rating is read again half a second later
    // to pick up the new value.
    const auto showNewRating = [this] {
        after = ValueOf<WeeklyMMR>();
        emit changed();
    };
    GameController::DoActionWithDelay(0.5f, showNewRating);
}

static void GiveGemsForVideo()
{
    core.Create<IncreaseGem>(2);
    AnalyticsService::SendCustomEvent("videoGem_Watched");
}

void ScoreScreenView::OnVidGem()
{
    // The offer is withdrawn before the gems are requested, so the button is already gone during
    // the short delay.
    const auto closeOfferAndGiveGems = [this] {
        Vid_gem = false;
        emit changed();
        GameController::DoActionWithDelay(0.2f, GiveGemsForVideo);
    };
    AdvertisementService::ShowVideoAd(closeOfferAndGiveGems);
}
