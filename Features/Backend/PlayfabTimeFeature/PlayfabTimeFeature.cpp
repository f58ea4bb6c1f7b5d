#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeFeature.h"

#include "Engine/Clock.h"
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Backend/PlayfabTimeFeature/Components.h"

static const AllFeature::Place<PlayfabTimeFeature> place;

static void CreateGetPlayfabTimeWithPlayfabAuthenticateSystem()
{
    core.Create<GetPlayfabTime>();
}

static void TakeServerTime(const PlayFab::GetTimeResult& answer)
{
    if (!answer.Time.isValid()) {
        core.Create<GetPlayfabTime>();
        return;
    }
    core.Replace<PlayfabTime>(answer.Time);
    core.Replace<PlayfabDeltaTime>(0.f);
    core.Remove<PlayfabTimeRequestTries>();
}

static void CreatePlayfabTimeSystem(const std::vector<CoreEntity>& requests)
{
    constexpr int mostTries = 5;
    for (const auto request : requests)
        request.Destroy();
    const auto* counted = core.Find<PlayfabTimeRequestTries>();
    const auto tries = counted ? counted->value : 0;
    if (tries >= mostTries)
        return;
    core.Replace<PlayfabTimeRequestTries>(tries + 1);
    BackendService::GetTime({}, TakeServerTime, [](const PlayFabError&) { core.Create<GetPlayfabTime>(); });
}

static void AddDeltaTimeToPlayfabTime()
{
    const auto* time = core.Find<PlayfabTime>();
    if (!time)
        return;
    const auto* counted = core.Find<PlayfabDeltaTime>();
    auto passed = (counted ? counted->value : 0) + Clock::DeltaTime();
    if (passed > 1) {
        core.Replace<PlayfabTime>(time->PfabTime.addSecs(1));
        passed -= 1;
    }
    core.Replace<PlayfabDeltaTime>(passed);
}

PlayfabTimeFeature::PlayfabTimeFeature() : Feature("PlayfabTimeFeature")
{
    React<Added<PlayfabAuthenticate>, CreateGetPlayfabTimeWithPlayfabAuthenticateSystem>();
    React<Added<GetPlayfabTime>, CreatePlayfabTimeSystem>([](CoreEntity) { return BackendService::IsPlayFabUp(); });
    EveryFrame<AddDeltaTimeToPlayfabTime>();
}
