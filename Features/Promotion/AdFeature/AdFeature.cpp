#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Progress/LootboxFeature/Components.h"
#include "Features/Promotion/AdFeature/AdvertisementService.h"
#include "Features/Promotion/VelloranGamesNewSelfPromotionFeature/Components.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"

static constexpr auto askedAtRoundEndKey = "HasSeenOfflineBanner";
static constexpr auto lootCountKey = "LootAd";

/// The way back from a round that has asked for an ad is free of them.
static void ShowBannerOnMainMenuSystem()
{
    if (Preferences::Has(askedAtRoundEndKey))
        return Preferences::Delete(askedAtRoundEndKey);
    // If it shows one, that stands in for the ad.
    core.Create<ShowVelloranSelfPromotionBanner>();
    core.TellNow<ShowVelloranSelfPromotionBanner>();
    AdvertisementService::ShowBannerAd();
}

/// With the first prize and every third after it.
static void ShowBannerWithLootTypeSystem(CoreEntity)
{
    const auto seen = Preferences::Int(lootCountKey);
    if (seen % 3 == 0)
        AdvertisementService::ShowBannerAd();
    Preferences::Set(lootCountKey, seen + 1);
}

/// Not in a standard match, where somebody waits for the next round.
static void ShowBannerWithEndRoundOfflineSystem()
{
    const auto mode = GameModes::CurrentMode();
    if (!mode || mode == GameMode::OnlineStandardMatch || mode == GameMode::FriendsStandardMatch)
        return;
    AdvertisementService::ShowBannerAd();
    Preferences::Set(askedAtRoundEndKey, 1);
}

/// The moments at which the game wants an ad.
struct AdFeature : Feature {
    AdFeature() : Feature("AdFeature")
    {
        React<Added<OnMainMenu>, ShowBannerOnMainMenuSystem>();
        React<Added<LootType>, ShowBannerWithLootTypeSystem>();
        React<Added<RoundFinish>, ShowBannerWithEndRoundOfflineSystem>();
    }
};

static const AllFeature::Place<AdFeature> place;
