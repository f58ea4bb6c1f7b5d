/*
 * Turns configuration and preferences into the switches that the rest of the program reads, and
 * drives all features frame by frame. The constructor reads the configuration. `Awake` then
 * settles the back end from those values, `Start` builds and initializes the features, and
 * `Update` runs them. The code also offers delayed actions, coloured log messages and a PlayFab
 * refresh with a cooldown.
 */
#include "Features/Common/GameController/GameController.h"

#include "Engine/Configuration.h"
#include "Engine/Preferences.h"
#include "Features/Common/GameModes/Components.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/LifeCycleFeature/Components.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Common/SharedServices/PrefsKeys.h"

#include <algorithm>

// Both parameters are taken by value, so they live in the coroutine's frame while it is suspended.
// References could dangle, because the callers return before `act` runs.
static Routine ActAfter(Until event, std::function<void()> act)
{
    co_await event;
    act();
}

GameController::GameController(QQuickItem* parent) : SceneObject(parent)
{
    ReadConfiguration();
}

void GameController::DoActionWithDelay(float seconds, std::function<void()> act)
{
    // No caller keeps this routine, so it is detached to go on waiting after this function
    // returns.
    DoActionWithDelayEnumerator(seconds, std::move(act)).Detach();
}

Routine GameController::DoActionWithDelayEnumerator(float seconds, std::function<void()> act)
{
    return ActAfter(Seconds(seconds), std::move(act));
}

void GameController::DoActionWithDelay(std::function<bool()> predicate, std::function<void()> act)
{
    ActAfter(Until(std::move(predicate)), std::move(act)).Detach();
}

void GameController::ColorfulDebug(const QString& message, const QColor& color)
{
    // The keys include the alpha channel, so only opaque colours match. Red with alpha 128 is
    // 0x80ff0000, for example, and isn't found.
    static const QHash<QRgb, QString> names{{0xff00ff00, "green"}, {0xffffeb04, "yellow"}, {0xffff0000, "red"}, {0xff0000ff, "blue"},
        {0xff00ffff, "cyan"}, {0xffff00ff, "magenta"}};
    if (DebugService::IsEnabled)
        qInfo().noquote() << "<color=" + names.value(color.rgba()) + ">" + message + "</color>";
}

void GameController::ReadConfiguration()
{
    // The order must match `Markets`, because the index is cast to the enum. "Bazaar" gives 1,
    // which is `Markets::Bazaar`. An unknown name gives -1 and falls back to Google.
    const QStringList markets = {"Google", "Bazaar", "Myket"};
    const auto market = markets.indexOf(Configuration::Text("Build/CurrentMarket"));
    const auto isKnownMarket = market >= 0;
    CurrentMarket = isKnownMarket ? static_cast<Markets>(market) : Markets::Google;
    PcBuild = Configuration::IsOn("Device/PcBuild");
    PcBuildNewPlayer = Configuration::Int("Device/PcBuildNewPlayer");
    IsDebugMode = Configuration::IsOn("Build/IsDebugMode");
    IsDebugErrorMode = Configuration::IsOn("Build/IsDebugErrorMode");
    TURNONREPORTERONLYFORTHISBUILD = Configuration::IsOn("Build/ShowErrorsOnScreen");
    // Without debug mode, the "Debug" section isn't read and the switches keep their defaults from
    // the header.
    if (IsDebugMode)
        ReadDebugSwitches();
}

void GameController::ReadDebugSwitches()
{
    const auto isOn = [](const QString& name) { return Configuration::IsOn("Debug/" + name); };

    // The order must match `Backend`. "Nakama" gives 1, while an unlisted name gives -1, which
    // leaves `ForceBackend` false and the choice to `Awake`.
    const auto forcedBackend = QStringList{"Playfab", "Nakama"}.indexOf(Configuration::Text("Debug/ForceBackend"));
    ForceBackend = forcedBackend >= 0;
    if (ForceBackend)
        CurrentBackend = static_cast<Backend>(forcedBackend);
    FakeEvent = FestivalNamed(Configuration::Text("Debug/FakeEvent"));
    AutoPlay = isOn("AutoPlay");
    Ridad = isOn("Ridad");
    TestJackSoor = isOn("TestJackSoor");
    TestyStart = isOn("TestyStart");
    ShowOpponentsCards = isOn("ShowOpponentsCards");
    DontLoseWithTurnTimer = isOn("DontLoseWithTurnTimer");
    UnlimmitedTurnTime = isOn("UnlimmitedTurnTime");
    OnlyUseAlternativeBackend = isOn("OnlyUseAlternativeBackend");
    Redirector = isOn("Redirector");
    SendRandomMessageForTesting = isOn("SendRandomMessageForTesting");
    TestNoBotMode = isOn("TestNoBotMode");
    DontSendMetaDataTest = isOn("DontSendMetaDataTest");
    TestHighPing = isOn("TestHighPing");
    FakeGameVariant = isOn("FakeGameVariant");
    randomGameVariant = isOn("randomGameVariant");
}

void GameController::Awake()
{
    DebugService::IsEnabled = IsDebugMode || TURNONREPORTERONLYFORTHISBUILD || Preferences::Has(PrefsKeys::DebugKey);
    const auto isBackendForced = IsDebugMode && ForceBackend;
    // The preference only counts if no back end is forced. A text other than the two names leaves
    // `CurrentBackend` unchanged.
    if (!isBackendForced) {
        const auto chosen = Preferences::Text("BackendNew", "Playfab");
        if (chosen == "Nakama")
            CurrentBackend = Backend::Nakama;
        else if (chosen == "Playfab")
            CurrentBackend = Backend::Playfab;
    }
    // Checked last, so that it overrides both the preference and a forced back end.
    const auto alwaysUsesPlayfab = _BuildType == BuildType::Ridad;
    if (alwaysUsesPlayfab)
        CurrentBackend = Backend::Playfab;
}

void GameController::Start()
{
    _systems = std::make_unique<AllFeature>();
    _systems->Initialize();
    // Done after `Initialize`, so that the switch replaces any game selected during
    // initialization.
    if (Ridad)
        core.Replace<GameType>(TypeOfGame::Ridad);
}

void GameController::Update()
{
    // `_systems` is only created in `Start`, which therefore has to run before the first update.
    _systems->Execute();
    _systems->Cleanup();
}

void GameController::RefreshPlayfab()
{
    // The running countdown is itself the lock. A call 12 seconds after a refresh only reports
    // about 18 seconds left and creates no request.
    if (_refreshCooldown.IsRunning()) {
        const auto left = QString::number(_secondsToRefresh);
        Say({"لطفا " + left + "ثانیه بعد تلاش کنید.", "Please try again in " + left + " seconds",
                "يرجى المحاولة مرة أخرى في غضون " + left + " ثوان."},
            {.Seconds = 4});
        return;
    }
    game.Create<PlayfabRefresh>();
    _refreshCooldown = CountDownToRefresh();
}

Routine GameController::CountDownToRefresh()
{
    // Counts from 30 down to 1, one second each. `RefreshPlayfab` reads the same field for its
    // message, so the player sees the time that is really left.
    for (_secondsToRefresh = 30; _secondsToRefresh > 0; --_secondsToRefresh)
        co_await Seconds(1);
}
