#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/MetaGameStatesFeature/Busy.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Progress/LootboxFeature/Components.h"
#include "Features/Promotion/AdFeature/AdvertisementService.h"
#include "Features/Promotion/AdFeature/Components.h"
#include "Features/Promotion/VelloranGamesNewSelfPromotionFeature/Components.h"
#include "Features/Promotion/VelloranGamesNewSelfPromotionFeature/VelloranSelfPromotionService.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"

static constexpr auto adDueAtRoundEndKey = "HasSeenOfflineBanner";
static constexpr auto lootCountKey = "LootAd";

static void ShowBannerOnMainMenuSystem()
{
    // Don't show an ad during a search for an opponent, because the match may start at any time. The menu also appears when a search
    // restarts.
    const auto isSearching = Busy::With(Busy::Search);
    if (isSearching)
        return;
    const auto wasAdDueAtRoundEnd = Preferences::Has(adDueAtRoundEndKey);
    Preferences::Delete(adDueAtRoundEndKey);
    core.Destroy<PlayBannerAd>();
    core.Create<ShowVelloranSelfPromotionBanner>().Set<AdWasShown>(wasAdDueAtRoundEnd);
    core.RunListenersNow<ShowVelloranSelfPromotionBanner>();
    const auto haveListenersShownBanner = VelloranSelfPromotionService::IsBannerUp();
    if (!haveListenersShownBanner && !wasAdDueAtRoundEnd)
        AdvertisementService::ShowBannerAd();
}

static void ShowBannerWithLootTypeSystem(CoreEntity)
{
    const auto lootsBefore = Preferences::Int(lootCountKey);
    constexpr int lootsPerAd = 3;
    if (lootsBefore % lootsPerAd == 0)
        AdvertisementService::ShowBannerAd();
    Preferences::Set(lootCountKey, lootsBefore + 1);
}

/// Requests an ad for the end of the round, except in standard matches, where the opponent is waiting for the next round.
static void ShowBannerWithEndRoundOfflineSystem()
{
    const auto mode = GameModes::CurrentMode();
    const auto doesOpponentWaitForNextRound = mode == GameMode::OnlineStandardMatch || mode == GameMode::FriendsStandardMatch;
    if (!mode || doesOpponentWaitForNextRound)
        return;
    core.Set<PlayBannerAd>();
    Preferences::Set(adDueAtRoundEndKey, 1);
}

/// Requests ads on the menu, when loot boxes are opened, and at the end of rounds.
struct AdFeature : Feature {
    AdFeature() : Feature("AdFeature")
    {
        React<Added<OnMainMenu>, ShowBannerOnMainMenuSystem>();
        React<Added<LootType>, ShowBannerWithLootTypeSystem>();
        React<Added<RoundFinish>, ShowBannerWithEndRoundOfflineSystem>();
    }
};

static const AllFeature::Registration<AdFeature> registration;
