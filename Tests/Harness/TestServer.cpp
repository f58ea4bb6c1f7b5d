#include "Tests/Harness/TestServer.h"

#include "Engine/Configuration.h"
#include "Engine/Device.h"
#include "Server/Promotion/PromotionPart.h"
#include "Tests/Harness/TestEnvironment.h"

#include <QAbstractEventDispatcher>
#include <QDeadlineTimer>
#include <QSettings>
#include <QThread>

namespace {

TestServer* runningServer = nullptr;
double secondsPassed = 0;
// The address of all test servers, including those in a separate process.
constexpr auto address = "127.0.0.1";

Local::Options OnFreePorts(const QString& dataFolder)
{
    Local::Options options{.DataFolder = dataFolder};
    for (const auto port : Local::Ports::All)
        options.OtherPorts.insert(port, 0);
    return options;
}

struct Redirection {
    QString Usual;
    QString Redirected;
};

/// Returns the settings that refer to the local server, each with its default value and its value for `server`.
QHash<QString, Redirection> LocalSettings(const TestServer* server)
{
    const QSettings defaults(":/configuration.ini", QSettings::IniFormat);
    QHash<QString, Redirection> settings;
    for (const auto& key : defaults.allKeys()) {
        const auto usual = defaults.value(key).toStringList().join(',').replace("{LocalServer}", address);
        auto redirected = usual;
        for (const auto port : Local::Ports::All) {
            if (redirected.contains(QString::number(port)))
                redirected.replace(QRegularExpression(QString("\\b%1\\b").arg(port)), QString::number(server ? server->Port(port) : 0));
        }
        const auto isLocal = usual.contains(address);
        if (isLocal && !server)
            redirected.clear();
        if (isLocal || redirected != usual)
            settings.insert(key, {usual, redirected});
    }
    return settings;
}

void UseServer(TestServer* server)
{
    runningServer = server;
    Configuration::Set("LocalServer/Address", address);
    const auto settings = LocalSettings(server);
    for (const auto& [key, values] : settings.asKeyValueRange())
        Configuration::Set(key, values.Redirected);
}

/// Returns whether an HTTP request sent through a socket is still unanswered, apart from those that the server holds back. The event queue
/// doesn't show this, because these requests pass through a thread of Qt.
bool IsAwaitingAnswer()
{
    const auto held = runningServer->HeldRequests();
    const auto requests = Http::RequestsOnTheirWay();
    const QList ports{runningServer->Port(Local::Ports::PlayFab), runningServer->Port(Local::Ports::Nakama)};
    return std::ranges::any_of(requests.keys(), [&](int id) { return ports.contains(requests[id].port()) && !held.contains(id); });
}

} // namespace

TestServer::TestServer(const QString& dataFolder) : LocalServer(OnFreePorts(dataFolder))
{
    // Offer only videos, because an interstitial would intercept the taps of tests that don't expect it.
    Get<Local::PromotionPart>().Ads.HasOnlyVideos = true;
    // Delay the server's time a little, because features must be able to wait for it.
    Delays["/Client/GetTime"] = 0.15;
    TestEnvironment::ResetClock();
    SetClock(TestEnvironment::StartOfTests);
    // Let players be paired right after they connect, because a `Peer` searches at once.
    Rooms().SetProbation(0);
    UseServer(this);
}

TestServer::~TestServer()
{
    UseServer(nullptr);
    Http::InProcessServer = {};
}

void TestServer::ServeWithoutSockets()
{
    Http::InProcessServer = [this](const HttpRequest& request, QObject* asker, const Callback<HttpResponse>& answer) {
        _pendingRequests.push_back({request, asker, answer});
    };
}

bool TestServer::ServeNextRequest()
{
    std::erase_if(_pendingRequests, [](const PendingRequest& letter) { return !letter.Asker; });
    const auto next = std::ranges::find(_pendingRequests, false, &PendingRequest::IsServed);
    if (next == _pendingRequests.end())
        return false;
    next->IsServed = true;
    const auto [asked, asker, answer, _] = *next;
    Local::Request request{
        .Method = asked.Method, .Path = asked.Url.path(QUrl::FullyEncoded), .Query = QUrlQuery(asked.Url), .Body = asked.Body};
    for (const auto& [name, value] : asked.Headers.asKeyValueRange())
        request.Headers.insert(name.toLower(), value);
    auto& webServer = asked.Url.port() == Port(Local::Ports::Nakama) ? NakamaWeb : Web;
    webServer.Serve(request, asker, [answer](const Local::Response& response) {
        answer(response.Status ? HttpResponse{response.Status, response.Body} : HttpResponse{.Error = "Cannot connect to the server"});
    });
    return true;
}

QStringList ServerArguments(const QString& dataFolder)
{
    QStringList arguments{"--address", address, "--data", dataFolder};
    for (const auto* port : {"nakama", "playfab", "rooms", "udp-rooms", "fallback"})
        arguments << QString("--%1-port").arg(port) << "0";
    return arguments;
}

QString TestServer::MyPlayFabId() const
{
    return PlayFab().FindOrCreatePlayer(Device::Id(), Configuration::Text("PlayFab/TitleId"));
}

QString TestServer::MyNakamaId() const
{
    constexpr const char* gameNames[] = {"Charbarg", "Ridad", "Cassino"};
    return Nakama().FindOrCreatePlayer(Device::Id() + gameNames[static_cast<int>(GameController::BuiltFor)]);
}

void TestEnvironment::ResetClock()
{
    secondsPassed = 0;
    Device::TestClock = [] { return StartOfTests.addMSecs(qRound64(secondsPassed * 1000)); };
}

void TestEnvironment::RedirectConfiguration()
{
    Configuration::Set("LocalServer/Address", address);
    const auto settings = LocalSettings(runningServer);
    for (const auto& [key, values] : settings.asKeyValueRange()) {
        if (Configuration::Text(key) == values.Usual)
            Configuration::Set(key, values.Redirected);
    }
}

void TestEnvironment::Step(float seconds)
{
    secondsPassed += seconds;
    if (!runningServer)
        return;
    runningServer->Step(seconds);
    // On loopback, data can be read as soon as it is written. So if a round of the event loop finds no events, the sockets of this thread
    // have no more data.
    constexpr int busyRoundsAllowed = 100;
    const QDeadlineTimer deadline(20'000);
    for (int busyRounds = 0; !deadline.hasExpired();) {
        const auto wasBusy = QAbstractEventDispatcher::instance()->processEvents(QEventLoop::AllEvents);
        if (!IsAwaitingAnswer()) {
            if (wasBusy && ++busyRounds < busyRoundsAllowed)
                continue;
            busyRounds = 0;
            if (!runningServer->ServeNextRequest())
                return QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
        } else if (!wasBusy) {
            QThread::usleep(50);
        }
    }
    Ecs::OnFault("a request neither was answered nor is held back by the server");
}
