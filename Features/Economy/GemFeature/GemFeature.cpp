/*
 * Keeps the balance of gems and saves it when it changes. Payments and rewards arrive as
 * `IncreaseGem` requests, which are added to `Gem` and then destroyed. `PayOrSayWhy` creates such
 * a request itself after checking the balance.
 */
#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Common/Audio/AudioService.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/SharedServices/Balances.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Economy/GemFeature/Gems.h"
#include "Features/Economy/ShopFeature/MarketsService.h"

static constexpr auto gemKey = "Gem";

bool Gems::PayOrSayWhy(int price)
{
    const auto isPayment = [](CoreEntity request) { return request.Get<IncreaseGem>().value < 0; };
    // A payment stays pending until its request is processed, and the balance doesn't show it yet.
    // With 100 gems and a price of 60, two quick taps would both pass the check below and charge
    // 120.
    const auto isDoubleTap = std::ranges::any_of(core.All<IncreaseGem>(), isPayment);
    if (isDoubleTap)
        return false;
    if (core.Get<Gem>().Value < price) {
        core.Create<NotEnoughGem>();
        return false;
    }
    core.Create<IncreaseGem>(-price);
    LoadingHold::BlockSecondTap().Detach();
    return true;
}

static void ChangeGemWithIncreaseGemSystem(CoreEntity request)
{
    // Listeners must see the request before it is destroyed at the end of this system.
    const auto prepareBalanceAnimation = [] { core.RunListenersNow<IncreaseGem>(); };
    prepareBalanceAnimation();
    const auto change = request.Get<IncreaseGem>().value;
    const auto doFlyingGemsPlaySound = change > 0;
    core.Replace<Gem>(Balances::ClampedSum(core.Get<Gem>().Value, change));
    // Flying gems bring their own sound, so it plays here only when none fly in.
    if (!doFlyingGemsPlaySound)
        AudioService::instance().PlaySound(AudioService::Clip::GemsCollected);
    request.Destroy();
}

static void SaveGemInPerfsWhenGemChange()
{
    Preferences::Set(gemKey, core.Get<Gem>().Value);
}

static void LoadGemAtStart()
{
    core.Replace<Gem>(Preferences::Int(gemKey, MarketsService::instance().StartingGem));
}

struct GemFeature : Feature {
    GemFeature() : Feature("GemFeature")
    {
        React<Added<IncreaseGem>, ChangeGemWithIncreaseGemSystem>();
        React<Added<Gem>, SaveGemInPerfsWhenGemChange>();
        AtStart<LoadGemAtStart>();
    }
};

static const AllFeature::Registration<GemFeature> registration;
