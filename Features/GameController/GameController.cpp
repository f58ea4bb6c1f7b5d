/*
 * Drives the game's systems and offers delayed actions to other code. Awake settles which backend
 * is used, Start creates the systems, and Update executes them and then cleans up, so Start must
 * have run before the first Update. Beside this, one routine measures frame rate and ping about
 * once a second, and another limits how often the player can refresh the PlayFab data.
 */
#include "Features/GameController/GameController.h"

#include "Engine/Preferences.h"
#include "Features/GameModesFeature/Components.h"
#include "Features/GlobalPopUpsFeature/Components.h"
#include "Features/MetaGameStatesFeature/Components.h"
#include "Features/OnlineFeatures/VelloranMirror.h"
#include "Features/PlayfabFeature/Components.h"
#include "Features/SharedServices/DebugService.h"

#include <algorithm>

namespace {

Routine Later(Until wait, std::function<void()> act)
{
    // Both parameters are taken by value, so they live in the coroutine's frame while it is
    // suspended.
    co_await wait;
    act();
}

void Show(TextWidget* label, int milliseconds)
{
    if (!label)
        return;
    // Maps 0 to 1000 ms onto green to red. For example, 250 ms gives 0.25 red and 0.75 green, and
    // anything from 1000 ms up is fully red.
    const auto badness = std::clamp(milliseconds / 1000.f, 0.f, 1.f);
    label->SetColor(QColor::fromRgbF(badness, 1 - badness, 0));
    label->SetText(QString::number(milliseconds));
}

} // namespace

void GameController::DoActionWithDelay(float seconds, std::function<void()> act)
{
    // The call returns at once and the action runs later, so whatever it captures by pointer or
    // reference must still exist then.
    Later(Seconds(seconds), std::move(act)).Detach();
}

void GameController::DoActionWithDelay(std::function<bool()> predicate, std::function<void()> act)
{
    Later(Until(std::move(predicate)), std::move(act)).Detach();
}

void GameController::Awake()
{
    // Debug mode is tested here as well, because ForceBackend is cleared for normal play only in
    // ApplyDebugMode, which Start calls. Any other stored text leaves CurrentBackend as it was.
    if (!(ForceBackend && IsDebugMode)) {
        const auto chosen = Preferences::Text("BackendNew", "Playfab");
        if (chosen == "Nakama")
            CurrentBackend = Backend::Nakama;
        else if (chosen == "Playfab")
            CurrentBackend = Backend::Playfab;
    }
    // Comes last so that this build type overrides both the stored choice and a forced backend.
    if (_BuildType == BuildType::Ridad)
        CurrentBackend = Backend::Playfab;
}

void GameController::Start()
{
    _ping = MeasurePing();
    _systems = std::make_unique<AllFeature>();
    _systems->Initialize();
    ApplyDebugMode();
    // Must follow ApplyDebugMode, which resets FakeEvent outside debug mode. The festival is set
    // 1.5 seconds after the Playfab component appears.
    if (FakeEvent != FestivalMode::None)
        DoActionWithDelay(
            [] { return core.Has<Playfab>(); }, [this] { DoActionWithDelay(1.5f, [this] { core.Replace<CurrentFestival>(FakeEvent); }); });
}

void GameController::Update()
{
    _systems->Execute();
    _systems->Cleanup();
    ++_fpsDelta;
}

void GameController::ApplyDebugMode()
{
    if (IsDebugMode) {
        DebugService::IsEnabled = true;
        return;
    }
    AutoPlay = DontLoseWithTurnTimer = UnlimmitedTurnTime = ForceBackend = false;
    FakeEvent = FestivalMode::None;
    DebugService::IsEnabled = Preferences::Has("Debug") || TURNONREPORTERONLYFORTHISBUILD;
}

Routine GameController::MeasurePing()
{
    co_await Seconds(4);
    // Drops the frames counted during the first four seconds, so that the first number shown
    // covers about one second.
    _fpsDelta = 0;
    co_await Seconds(1);
    while (true) {
        if (core.Is<OnMainMenu>()) {
            if (FpsText) {
                FpsText->SetColor(Qt::green);
                FpsText->SetText(QString::number(_fpsDelta));
            }
            _fpsDelta = 0;
        }
        ShowPing(VelloranMirror::Ping());
        co_await Seconds(1);
    }
}

void GameController::ShowPing(int sample)
{
    constexpr int window = 20;
    // The average doesn't slide. It starts over once more than 20 samples are in it, and also at a
    // sample of 0, which is itself left out. After samples of 40 and 60 the average is 50.
    if (sample == 0 || _totalPingSteps > window) {
        _totalPing = 0;
        _totalPingSteps = 0;
        _averagePing = 0;
    }
    if (sample != 0) {
        ++_totalPingSteps;
        _totalPing += sample;
        _averagePing = static_cast<int>(_totalPing) / _totalPingSteps;
    }
    VelloranMirror::AveragePing = _averagePing;
    Show(PingText, sample);
    Show(Average_PingText, _averagePing);
}

void GameController::RefreshPlayfab()
{
    // While the cooldown runs, the request is answered only with a pop-up that names the seconds
    // left.
    if (_refreshCooldown.IsRunning()) {
        const auto left = QString::number(_refreshAllowTimer);
        core.Create<ShowGlobalPopUp>("لطفا " + left + "ثانیه بعد تلاش کنید.", "Please try again in " + left + " seconds",
            "يرجى المحاولة مرة أخرى في غضون " + left + " ثوان.", 4.f, Qt::white);
        return;
    }
    core.Set<GlobalLoading>();
    game.Create<PlayfabRefresh>();
    _refreshCooldown = CoolRefreshDown();
}

Routine GameController::CoolRefreshDown()
{
    // Counts in a member instead of a local variable, because RefreshPlayfab shows the remaining
    // seconds from it.
    for (_refreshAllowTimer = 30; _refreshAllowTimer > 0; --_refreshAllowTimer)
        co_await Seconds(1);
}
