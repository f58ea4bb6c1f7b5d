#include "Features/Common/GameController/GameController.h"

#include "Engine/Configuration.h"
#include "Engine/Preferences.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Online/OnlineFeatures/NewOnlineService.h"
#include "Features/Online/OnlineFeatures/VelloranMirror.h"
#include "Features/Table/GameModesFeature/Components.h"

#include <algorithm>

namespace {

Routine Later(Until wait, std::function<void()> act)
{
    co_await wait;
    act();
}

void Show(TextWidget* label, int milliseconds)
{
    if (!label)
        return;
    const auto badness = std::clamp(milliseconds / 1000.f, 0.f, 1.f);
    label->SetColor(QColor::fromRgbF(badness, 1 - badness, 0));
    label->SetText(QString::number(milliseconds));
}

} // namespace

GameController::GameController(QQuickItem* parent) : SceneObject(parent)
{
    ReadConfiguration();
}

void GameController::DoActionWithDelay(float seconds, std::function<void()> act)
{
    Later(Seconds(seconds), std::move(act)).Detach();
}

void GameController::DoActionWithDelay(std::function<bool()> predicate, std::function<void()> act)
{
    Later(Until(std::move(predicate)), std::move(act)).Detach();
}

void GameController::ColorfulDebug(const QString& message, const QColor& color)
{
    static const QHash<QRgb, QString> names{{0xff00ff00, "green"}, {0xffffeb04, "yellow"}, {0xffff0000, "red"}, {0xff0000ff, "blue"},
        {0xff00ffff, "cyan"}, {0xffff00ff, "magenta"}};
    if (DebugService::IsEnabled)
        qInfo().noquote() << "<color=" + names.value(color.rgba()) + ">" + message + "</color>";
}

void GameController::ReadConfiguration()
{
    const QStringList markets = {"Google", "Bazaar", "Myket"};
    const QStringList festivals = {"None", "Nowruz", "Christmas", "Holloween", "Yalda", "Valentine", "Summer", "ChildrensWeek", "BP2"};
    const auto choice
        = [](const QStringList& names, const QString& key) { return std::max<int>(0, names.indexOf(Configuration::Text(key))); };
    CurrentMarket = static_cast<Markets>(choice(markets, "Build/CurrentMarket"));
    FakeEvent = static_cast<FestivalMode>(choice(festivals, "Debug/FakeEvent"));
    IsDebugMode = Configuration::IsOn("Build/IsDebugMode");
    const auto isOn = [this](const QString& name) { return IsDebugMode && Configuration::IsOn("Debug/" + name); };
    Ridad = isOn("Ridad");
    TestJackSoor = isOn("TestJackSoor");
    TestyStart = isOn("TestyStart");
    NewOnlineService::showOpponentsCards = isOn("ShowOpponentsCards");
    OnlyUseAlternativeBackend = isOn("OnlyUseAlternativeBackend");
    PcBuild = Configuration::IsOn("Device/PcBuild");
    PcBuildNewPlayer = Configuration::Int("Device/PcBuildNewPlayer");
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
    ApplyDebugMode();
    if (!(ForceBackend && IsDebugMode)) {
        const auto chosen = Preferences::Text("BackendNew", "Playfab");
        if (chosen == "Nakama")
            CurrentBackend = Backend::Nakama;
        else if (chosen == "Playfab")
            CurrentBackend = Backend::Playfab;
    }
    if (_BuildType == BuildType::Ridad)
        CurrentBackend = Backend::Playfab;
}

void GameController::Start()
{
    _ping = MeasurePing();
    _systems = std::make_unique<AllFeature>();
    _systems->Initialize();
    if (Ridad)
        core.Replace<GameType>(TypeOfGame::Ridad);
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
    if (_refreshCooldown.IsRunning()) {
        const auto left = QString::number(_refreshAllowTimer);
        Say({"لطفا " + left + "ثانیه بعد تلاش کنید.", "Please try again in " + left + " seconds",
                "يرجى المحاولة مرة أخرى في غضون " + left + " ثوان."},
            4);
        return;
    }
    core.Set<GlobalLoading>();
    game.Create<PlayfabRefresh>();
    _refreshCooldown = CoolRefreshDown();
}

Routine GameController::CoolRefreshDown()
{
    for (_refreshAllowTimer = 30; _refreshAllowTimer > 0; --_refreshAllowTimer)
        co_await Seconds(1);
}
