/*
 * Ties the HTTP servers, the data store and the registered parts to one set of ports and one
 * simulated clock. The constructor builds the parts, which open their ports through `Listen`, and
 * `Port` then reports what was opened. `Step` drives everything that depends on time, while
 * `CountRequestAndFindFailure` applies the rules collected by `Fail`.
 */
#include "Server/LocalServer.h"

#include "Platform/Realtime/RealtimeServer.h"
#include "Platform/TcpAcceptor.h"

#include <QCoreApplication>
#include <QHostInfo>
#include <stdexcept>

namespace Local {

LocalServer::LocalServer(Options options) :
    _options(std::move(options)), Data(_options.DataFolder),
    TitleSetup(*this, _options.TitleFile.isEmpty() ? QCoreApplication::applicationDirPath() + "/title.ini" : _options.TitleFile),
    Web(*this, Ports::PlayFab), NakamaWeb(*this, Ports::Nakama)
{
    // The members above are initialised before this body runs, so a part's constructor can already
    // use them.
    for (const auto make : PartMakers())
        _parts.push_back(make(*this));
}

LocalServer::~LocalServer() = default;

std::vector<std::unique_ptr<Part> (*)(LocalServer&)>& LocalServer::PartMakers()
{
    // Created at the first call, so a static `Registration` can add to it whatever the order in
    // which source files are initialised.
    static std::vector<std::unique_ptr<Part> (*)(LocalServer&)> makers;
    return makers;
}

void LocalServer::Listen(TcpAcceptor& acceptor, quint16 usualPort)
{
    Listen(usualPort, [&](const QHostAddress& address, quint16 port) { return acceptor.Listen(address, port); });
}

void LocalServer::Listen(quint16 usualPort, const std::function<quint16(const QHostAddress&, quint16)>& open)
{
    if (_options.PortsElsewhere.contains(usualPort)) {
        _ports.insert(usualPort, _options.PortsElsewhere[usualPort]);
        return;
    }
    // `_ports` starts as a copy of `OtherPorts`. If that maps 7350 to 0, `open` receives 0 and may
    // return 50123, which `Port(7350)` then reports.
    const auto wanted = _ports.value(usualPort, usualPort);
    const auto port = open(_options.Address, wanted);
    if (port == 0)
        throw std::runtime_error("cannot listen on port " + std::to_string(wanted));
    _ports.insert(usualPort, port);
}

void LocalServer::Listen(RealtimeServer& realtime, TransportType transport, quint16 usualPort)
{
    Listen(usualPort, [&](const QHostAddress& address, quint16 port) { return realtime.Listen(transport, address.toString(), port); });
}

QString LocalServer::Host() const
{
    const auto isAny = _options.Address.isEqual(QHostAddress::Any, QHostAddress::ConvertUnspecifiedAddress);
    return isAny ? QHostInfo::localHostName() : _options.Address.toString();
}

void LocalServer::SetClock(const QDateTime& now)
{
    _start = now.toUTC();
    _secondsPassed = 0;
}

void LocalServer::Step(double seconds)
{
    // The clock moves first, so `Now` already includes this step when the parts run.
    _secondsPassed += seconds;
    Web.Step(seconds);
    NakamaWeb.Step(seconds);
    for (const auto& part : _parts)
        part->Step(seconds);
}

void LocalServer::Fail(const QString& text, Failure failure, int times)
{
    _failureRules.prepend({text, std::move(failure), times});
}

int LocalServer::Requests(const QString& text) const
{
    int total = 0;
    for (const auto& [request, count] : _requestCounts.asKeyValueRange())
        total += request.contains(text) ? count : 0;
    return total;
}

std::optional<Failure> LocalServer::CountRequestAndFindFailure(const QString& request)
{
    constexpr int mostCounters = 10'000;
    // Bounds the memory used for counting. Once there are 10,000 counters, further requests share
    // the one with the empty key, which only a search for the empty text finds.
    const auto counter = _requestCounts.size() < mostCounters ? request.left(200) : QString();
    ++_requestCounts[counter];
    for (auto& rule : _failureRules) {
        // Newer rules come first in the list. A rule that is used up is skipped, so an older one
        // that matches takes effect again.
        if (rule.TimesLeft > 0 && request.contains(rule.Text)) {
            --rule.TimesLeft;
            return rule.Effect;
        }
    }
    for (const auto& [text, seconds] : Delays.asKeyValueRange())
        if (request.contains(text))
            return Failure::Delay(seconds);
    return std::nullopt;
}

} // namespace Local
