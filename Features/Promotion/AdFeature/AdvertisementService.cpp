/*
 * Turns the wishes of other features into `ShowAd` entities in `core`, which carry the type of the
 * ad and, for videos, the reward as a callback. The videos with a fixed reward all go through
 * `ShowVideoAd` and do their work inside that callback, so nothing is granted or logged when the
 * video is merely requested. Full-screen ads without a reward take their own path through
 * `ShowBannerAd`.
 */
#include "Features/Promotion/AdFeature/AdvertisementService.h"

#include "Engine/Clock.h"
#include "Engine/Preferences.h"
#include "Features/Chat/ChatRoomFeature/Components.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Economy/Catalogues/Components.h"
#include "Features/Progress/DailyChallengesFeature/DailyChallenges.h"
#include "Features/Progress/LootboxFeature/LootBoxService.h"
#include "Features/Promotion/AdFeature/Components.h"
#include "Features/Promotion/AnalyticsFeature/AnalyticsService.h"
#include "Features/Promotion/KestromFinalAdvertisementPackage/NewAdvertisementMono.h"
#include "Features/Promotion/VelloranGamesNewSelfPromotionFeature/VelloranSelfPromotionService.h"

static constexpr auto testModeKey = "AdTestMode";

// For example, "LootBox" is logged as "purchase_Video_LootBox".
static void LogRewardedVideo(const QString& what)
{
    AnalyticsService::LogEvent("purchase_Video_" + what);
}

void AdvertisementService::Awake()
{
    // A stored "True" has no effect outside debug mode. The text must match what `TESTSetTestMode`
    // writes.
    IsTestMode = GameController::instance().IsDebugMode && Preferences::Text(testModeKey) == "True";
}

void AdvertisementService::TESTSetTestMode(bool isOn)
{
    if (!GameController::instance().IsDebugMode)
        return;
    IsTestMode = isOn;
    Preferences::Set(testModeKey, QString(isOn ? "True" : "False"));
}

void AdvertisementService::ShowVideoAd(std::function<void()> rewardAction)
{
    core.Create<ShowAd>(AdTypes::Rewarded, std::move(rewardAction));
}

void AdvertisementService::ShowReadyVideoAd(std::function<void()> rewardAction)
{
    static const Words noVideo{
        "در حال حاضر ویدیویی برای نمایش وجود ندارد.", "There is currently no video available for display.", "لا يوجد حاليا فيديو للعرض."};
    if (core.Is<VideoAdReadyToShow>())
        return ShowVideoAd(std::move(rewardAction));
    Say(noVideo, {.Seconds = 5});
    // The message is shown in either case. Loading is only started if the ad object exists, so
    // that a later attempt may find a video.
    if (NewAdvertisementMono::Exists())
        NewAdvertisementMono::instance().EnsureVideoCaching();
}

void AdvertisementService::ShowBannerAd()
{
    // `ShowOnlyCached` comes first, so the entity already has this mark when `ShowAd` is added and
    // its listeners see it. `OnRewardReceived` stays empty. No request is made while the
    // self-promotion banner is up.
    if (!VelloranSelfPromotionService::IsBannerUp())
        core.Create<ShowOnlyCached>().Add<ShowAd>(AdTypes::Interstitial);
}

Until AdvertisementService::SecondsWithoutAd(float seconds)
{
    // The lambda keeps its own copy of `seconds` and subtracts the frame time at each check, so
    // separate waits don't affect each other. With 1 second and frames of 0.25 seconds, the fourth
    // check ends the wait. While an ad is showing, the check returns before the subtraction, which
    // pauses the countdown.
    return Until([seconds]() mutable {
        if (NewAdvertisementMono::Exists() && NewAdvertisementMono::instance().IsAdShowing())
            return false;
        return (seconds -= Clock::DeltaTime()) <= 0;
    });
}

void AdvertisementService::ShowTestVideo()
{
    if (GameController::instance().IsDebugMode)
        ShowVideoAd([] { DebugService::LogError("TestVidRewardGiven"); });
}

void AdvertisementService::ShowLootBoxVideo()
{
    ShowVideoAd([] {
        LootBoxService::AddBoxes(1);
        core.Create<ResetLootBox>();
        Preferences::Set("HasUsedVideoButtonForCurrentLootBox", 1);
        LogRewardedVideo("LootBox");
    });
}

void AdvertisementService::ShowDailyChallengeResetVideo()
{
    ShowVideoAd([] {
        // The stored challenge may be gone by the time the video has been watched. In that case,
        // no challenge is drawn and no event is logged.
        if (!DailyChallenges::StoredChallenge())
            return;
        DailyChallenges::DrawNewChallenge();
        LogRewardedVideo("DailyChallengeReset");
    });
}

void AdvertisementService::ShowStickerVideo(int stickerId)
{
    // The id is captured by value because the callback runs after this function has returned.
    ShowVideoAd([stickerId] {
        core.Create<UnlockItem>(ItemKind::Sticker, stickerId);
        LogRewardedVideo("Sticker");
    });
}
