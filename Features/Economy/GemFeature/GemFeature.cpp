#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Common/Audio/AudioService.h"
#include "Features/Common/SharedServices/Balances.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Economy/GemFeature/Gems.h"
#include "Features/Economy/ShopFeature/MarketsService.h"

static constexpr auto gemKey = "Gem";

int Gems::AtHand()
{
    auto gems = ValueOf<Gem>();
    for (const auto request : core.All<IncreaseGem>())
        gems += std::min(0, request.Get<IncreaseGem>().value);
    return gems;
}

bool Gems::Pay(int price)
{
    const auto isEnough = AtHand() >= price;
    isEnough ? core.Create<IncreaseGem>(-price) : core.Create<NotEnoughGem>();
    return isEnough;
}

static void ChangeGemWithIncreaseGemSystem(CoreEntity request)
{
    core.TellNow<IncreaseGem>();
    const auto value = request.Get<IncreaseGem>().value;
    core.Replace<Gem>(Balances::Sum(core.Get<Gem>().Value, value));
    if (value < 1)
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

/// The balance of gems.
struct GemFeature : Feature {
    GemFeature() : Feature("GemFeature")
    {
        React<Added<IncreaseGem>, ChangeGemWithIncreaseGemSystem>();
        React<Added<Gem>, SaveGemInPerfsWhenGemChange>();
        AtStart<LoadGemAtStart>();
    }
};

static const AllFeature::Place<GemFeature> place;
