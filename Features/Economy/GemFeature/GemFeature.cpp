#include "Features/Economy/GemFeature/GemFeature.h"

#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Common/Audio/AudioService.h"
#include "Features/Common/SharedServices/Balances.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Economy/ShopFeature/MarketsService.h"

static const AllFeature::Place<GemFeature> place;

static constexpr auto gemKey = "Gem";

static void ChangeGemWithIncreaseGemSystem(CoreEntity request)
{
    core.TellNow<IncreaseGem>();
    const auto value = request.Get<IncreaseGem>().value;
    const auto before = core.Get<Gem>().Value;
    core.Replace<GemBeforeChange>(before);
    core.Replace<Gem>(Balances::Sum(before, value));
    if (value < 1)
        AudioService::instance().PlaySound(AudioService::Clip::GemsCollected);
    else if (!request.Is<DoNotShowAnimation>())
        core.Create<GemIncreasionAnimation>();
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

GemFeature::GemFeature() : Feature("GemFeature")
{
    React<Added<IncreaseGem>, ChangeGemWithIncreaseGemSystem>();
    React<Added<Gem>, SaveGemInPerfsWhenGemChange>();
    AtStart<LoadGemAtStart>();
}
