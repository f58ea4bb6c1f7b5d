#include "Features/Promotion/AdFeature/AdvertisementService.h"

#include "Engine/Preferences.h"
#include "Engine/Random.h"
#include "Features/Chat/ChatRoomFeature/Components.h"
#include "Features/Chat/StickerFeature/Components.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Progress/DailyChallengesFeature/Components.h"
#include "Features/Progress/LootboxFeature/Components.h"
#include "Features/Promotion/AdFeature/Components.h"
#include "Features/Promotion/AnalyticsFeature/AnalyticsService.h"

static constexpr auto testModeKey = "AdTestMode";

static void TellOfVideo(const QString& what)
{
    AnalyticsService::LogEvent("purchase_Video_" + what);
}

void AdvertisementService::Awake()
{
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

void AdvertisementService::ShowBannerAd(int /*delay*/)
{
    core.Create<ShowOnlyCached>().Add<ShowAd>(AdTypes::Interstitial);
}

void AdvertisementService::ShowTestVideo()
{
    ShowVideoAd([] { DebugService::LogError("TestVidRewardGiven"); });
}

void AdvertisementService::ShowLootBoxVideo()
{
    core.Create<PlayVideoAd>([] {
        const auto* owned = core.Find<NumberOfOwnedLootBoxes>();
        core.Replace<NumberOfOwnedLootBoxes>(owned ? owned->Value + 1 : 1);
        core.Create<ResetLootBox>();
        Preferences::Set("HasUsedVideoButtonForCurrentLootBox", 1);
        TellOfVideo("LootBox");
    });
}

void AdvertisementService::ShowDailyChallengeResetVideo()
{
    core.Create<PlayVideoAd>([] {
        const auto& names = DailyChallengeModeNames;
        const auto stored = std::ranges::find(names, Preferences::Text(PrefsKeys::GetCurrentDailyChallengeKey).section('_', 0, 0));
        if (stored == names.end())
            return;
        int drawn = 0;
        do
            drawn = Random::Int(0, static_cast<int>(names.size()) - 1);
        while (drawn == stored - names.begin());
        core.Replace<CurrentDailyChallengeMode>(static_cast<DailyChallengeMode>(drawn));
        core.Set<GotNewDailyChallenge>();
        TellOfVideo("DailyChallengeReset");
    });
}

void AdvertisementService::ShowChatRoomVideo()
{
    core.Create<PlayVideoAd>([] {
        core.Set<PublicChatRoomVideoSeen>();
        TellOfVideo("ChatRoomEntry");
    });
}

void AdvertisementService::ShowStickerVideo(int stickerId)
{
    core.Create<PlayVideoAd>([stickerId] {
        core.Create<UnlockEmoji>(stickerId);
        TellOfVideo("Sticker");
    });
}
