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

static void RequestServerTime()
{
    core.Create<GetPlayfabTime>();
}

static void CreateGetPlayfabTimeWithPlayfabAuthenticateSystem()
{
    // If the server's time isn't known yet, remove `ClockIsSet`, so that other features wait for the server's time. An earlier failed
    // login may have set `ClockIsSet` to let them use the device's time.
    const auto hasServerTime = core.Has<PlayfabTime>();
    core.Set<ClockIsSet>(hasServerTime);
    core.Destroy<PlayfabTimeRequestTries>();
    RequestServerTime();
    // If the server's time takes too long, use the device's time. Until the clock is set, received user data and statistics can't be
    // applied, and some payments have to wait.
    constexpr float maxWaitForServerTime = 8;
    GameController::DoActionWithDelay(maxWaitForServerTime, UseDeviceClockUntilServerTimeIsKnown);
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
    const auto earlierTries = counted ? counted->value : 0;
    if (earlierTries >= triesUntilDeviceClock)
        UseDeviceClockUntilServerTimeIsKnown();
    core.Replace<PlayfabTimeRequestTries>(earlierTries + 1);
    const auto secondsToNextTry = std::min(std::exp2(earlierTries - 1.f), BackendService::SecondsToNextTry);
    const auto tryAgain = [=] { GameController::DoActionWithDelay(secondsToNextTry, RequestServerTime); };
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
        RequestServerTime();
}

/// Requests the server's time, for example after login, and then updates `PlayfabTime` every second.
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
