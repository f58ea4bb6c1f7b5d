/*
 * Tests the internet connection repeatedly by opening a TCP connection to a configured server, and
 * reacts to the application being paused, resumed and quit. `Start` launches a loop that begins a
 * check every 5 s, and each completed check overwrites `IsInternetConnected`. Without a server,
 * the loop never starts.
 */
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
        _loop = KeepCheckingInternet();
}

Routine AppLifeCycleService::KeepCheckingInternet()
{
    while (true) {
        // A check can take about 11 s (1 s of delay, then up to 10 s of waiting), so about three
        // overlap. Without this cleanup, the list would keep growing.
        std::erase_if(_checks, [](const Routine& check) { return !check.IsRunning(); });
        _checks.push_back(CheckInternet());
        co_await Seconds(intervalPingTime);
    }
}

Routine AppLifeCycleService::CheckInternet()
{
    co_await Seconds(1);
    QTcpSocket probe;
    const auto host = ServerToPing.section(':', 0, 0);
    const auto port = ServerToPing.section(':', 1).toUShort();
    probe.connectToHost(host, port);
    const auto isConnected = [&] { return probe.state() == QTcpSocket::ConnectedState; };
    const auto deadline = Clock::Now() + timeOutTime;
    // Only a connection ends the wait early. A refused attempt also lasts until the deadline.
    while (!isConnected() && Clock::Now() <= deadline)
        co_await NextFrame();
    IsInternetConnected = isConnected();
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
