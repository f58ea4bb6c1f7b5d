#include "Engine/Clock.h"
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/NakamaFeature/Components.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Backend/PlayfabTimeFeature/Components.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/LifeCycleFeature/Components.h"

static void UseDeviceClockUntilServerTimeIsKnown()
{
    core.Set<ClockIsSet>();
}

static void CreateGetPlayfabTimeWithPlayfabAuthenticateSystem()
{
    // After a failed login the game may use the device's clock. From now on it waits for the server's time.
    const auto hasServerTime = core.Has<PlayfabTime>();
    core.Set<ClockIsSet>(hasServerTime);
    core.Destroy<PlayfabTimeRequestTries>();
    core.Create<GetPlayfabTime>();
    // Purchases and the login's data wait for the time.
    constexpr float maxWait = 8;
    GameController::DoActionWithDelay(maxWait, UseDeviceClockUntilServerTimeIsKnown);
}

static void ApplyServerTime(const QDateTime& time)
{
    core.Replace<PlayfabTime>(time);
    core.Replace<PlayfabDeltaTime>(0.f);
    core.Destroy<PlayfabTimeRequestTries>();
    core.Set<ClockIsSet>();
}

static void CreatePlayfabTimeSystem(const std::vector<CoreEntity>& requests)
{
    constexpr int triesUntilDeviceClock = 5;
    for (const auto request : requests)
        request.Destroy();
    const auto* counted = core.Find<PlayfabTimeRequestTries>();
    const auto tries = counted ? counted->value : 0;
    if (tries >= triesUntilDeviceClock)
        UseDeviceClockUntilServerTimeIsKnown();
    core.Replace<PlayfabTimeRequestTries>(tries + 1);
    const auto pause = std::min(std::exp2(tries - 1.f), BackendService::SecondsToNextTry);
    const auto requestTime = [] { core.Create<GetPlayfabTime>(); };
    const auto tryAgain = [=] { GameController::DoActionWithDelay(pause, requestTime); };
    const auto onResult = [=](const PlayFab::GetTimeResult& answer) { answer.Time.isValid() ? ApplyServerTime(answer.Time) : tryAgain(); };
    const auto onError = [=](const PlayFabError&) { tryAgain(); };
    BackendService::GetTime({}, onResult, onError);
}

static void AddDeltaTimeToPlayfabTime()
{
    const auto* time = core.Find<PlayfabTime>();
    if (!time)
        return;
    const auto* remainder = core.Find<PlayfabDeltaTime>();
    const auto passed = (remainder ? remainder->value : 0) + Clock::DeltaTime() + Clock::SleptSeconds();
    const auto wholeSeconds = passed > 1 ? std::floor(passed) : 0;
    if (wholeSeconds > 0)
        core.Replace<PlayfabTime>(time->PfabTime.addSecs(static_cast<qint64>(wholeSeconds)));
    core.Replace<PlayfabDeltaTime>(static_cast<float>(passed - wholeSeconds));
    const auto hasSlept = Clock::SleptSeconds() > 1;
    if (hasSlept)
        core.Create<GetPlayfabTime>();
}

/// Fetches the server's time after the login and lets it run on.
struct PlayfabTimeFeature : Feature {
    PlayfabTimeFeature() : Feature("PlayfabTimeFeature")
    {
        const auto hasLogin = [](CoreEntity) { return bool(BackendService::CurrentLogin()); };
        const auto isCurrentLogin = [](CoreEntity login) { return login == BackendService::CurrentLogin(); };
        React<Added<PlayfabAuthenticate, NakamaAuthenticate>, CreateGetPlayfabTimeWithPlayfabAuthenticateSystem>(isCurrentLogin);
        React<Added<GetPlayfabTime>, CreatePlayfabTimeSystem>(hasLogin);
        EveryFrame<AddDeltaTimeToPlayfabTime>();
    }
};

static const AllFeature::Registration<PlayfabTimeFeature> registration;
