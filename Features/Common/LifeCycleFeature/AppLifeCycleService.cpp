#include "Features/Common/LifeCycleFeature/AppLifeCycleService.h"

#include "Engine/Clock.h"
#include "Engine/Configuration.h"
#include "Engine/Device.h"
#include "Engine/Preferences.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/LifeCycleFeature/Components.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"

#include <QTcpSocket>

namespace {

constexpr float intervalPingTime = 5;
constexpr float timeOutTime = 10;

} // namespace

void AppLifeCycleService::Start()
{
    if (ServerToPing.isEmpty())
        ServerToPing = Configuration::Text("Internet/ServerToPing");
    if (!ServerToPing.isEmpty())
        _loop = CheckAgainAndAgain();
}

Routine AppLifeCycleService::CheckAgainAndAgain()
{
    while (true) {
        std::erase_if(_checks, [](const Routine& check) { return !check.IsRunning(); });
        _checks.push_back(Check());
        co_await Seconds(intervalPingTime);
    }
}

Routine AppLifeCycleService::Check()
{
    co_await Seconds(1);
    QTcpSocket probe;
    probe.connectToHost(ServerToPing.section(':', 0, 0), ServerToPing.section(':', 1).toUShort());
    const auto end = Clock::Now() + timeOutTime;
    while (probe.state() != QTcpSocket::ConnectedState && Clock::Now() <= end)
        co_await NextFrame();
    IsInternetConnected = probe.state() == QTcpSocket::ConnectedState;
}

void AppLifeCycleService::OnApplicationPause(bool isPaused)
{
    if (!isPaused)
        core.Create<GetPlayfabTime>();
    else if (GameModes::IsInOnlineMatch() && !core.Is<OnScoringSectionState>())
        Preferences::Set("TabbedWhilePlaying", QString());
}

void AppLifeCycleService::ApplicationQuit()
{
    Device::Quit();
}
