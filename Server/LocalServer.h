#pragma once

#include "Server/HttpServer.h"
#include "Server/Store.h"
#include "Server/Title.h"

#include <QDateTime>
#include <QHostAddress>
#include <vector>

class TcpAcceptor;
class RealtimeServer;
enum class TransportType;

namespace Local {

/// The default ports. `LocalServer::Port` returns the actual port for each of them.
namespace Ports {
constexpr quint16 Nakama = 7350;
/// All HTTP services except Nakama use this port.
constexpr quint16 PlayFab = 7360;
constexpr quint16 Rooms = 7777;
constexpr quint16 UdpRooms = 7778;
constexpr quint16 Fallback = 9999;
constexpr quint16 All[] = {Nakama, PlayFab, Rooms, UdpRooms, Fallback};
} // namespace Ports

/// A stand-in for one or more external services. Each part has its own folder in `Server/`. Its constructor takes the `LocalServer&`, and
/// adds HTTP routes or opens ports. A line in its source file adds it to every server:
///
///     static const LocalServer::Registration<Pictures> registration;
class Part {
public:
    virtual ~Part() = default;
    /// Called regularly, with the seconds since the previous call.
    virtual void Step(double /*seconds*/) { }
};

struct Options {
    QHostAddress Address = QHostAddress::LocalHost;
    /// The ports to use instead of the default ones. The keys are the default ports. 0 means any free port.
    QHash<quint16, quint16> OtherPorts;
    /// The ports that this server doesn't open, because another `LocalServer` with the same `DataFolder` does. The keys are the default
    /// ports. The values are the actual ports, or 0 if they are unknown.
    QHash<quint16, quint16> PortsElsewhere;
    /// If empty, the data is only kept in memory.
    QString DataFolder;
    /// If empty, `title.ini` next to the executable is used.
    QString TitleFile;
};

/// Stands in for the application's external services, over real sockets.
class LocalServer {
    // Declared first, because the public members are initialised with these values.
    const Options _options;
    QHash<quint16, quint16> _ports = _options.OtherPorts;

public:
    /// Throws `std::runtime_error` if a port can't be opened, or the data or `title.ini` can't be loaded.
    explicit LocalServer(Options options);
    ~LocalServer();

    Store Data;
    Title TitleSetup;
    HttpServer Web;
    HttpServer NakamaWeb;

    template <class Kind>
    struct Registration {
        Registration()
        {
            PartMakers().push_back([](LocalServer& server) -> std::unique_ptr<Part> { return std::make_unique<Kind>(server); });
        }
    };
    /// Returns the part of this type. Don't call this in the constructor of a part, because other parts may not exist yet.
    template <class Kind>
    Kind& Get() const
    {
        for (const auto& part : _parts) {
            if (auto* found = dynamic_cast<Kind*>(part.get()))
                return *found;
        }
        qFatal("The server has no such part");
    }

    void Listen(TcpAcceptor& acceptor, quint16 usualPort);
    void Listen(RealtimeServer& realtime, TransportType transport, quint16 usualPort);
    /// Calls `open` to open a port, unless the port is in `Options::PortsElsewhere`. `open` receives the address and the port, and returns
    /// the port that it has opened, or 0 after an error.
    void Listen(quint16 usualPort, const std::function<quint16(const QHostAddress&, quint16)>& open);
    /// Returns the actual port for this default port, or 0 if it is unknown.
    quint16 Port(quint16 usualPort) const { return _ports.value(usualPort); }
    /// Returns the server's address for use by clients.
    QString Host() const;

    /// Returns the server's current time, in UTC. Only `SetClock` and `Step` change it.
    QDateTime Now() const { return _start.addMSecs(qRound64(_secondsPassed * 1000)); }
    void SetClock(const QDateTime& now);
    void Step(double seconds);

    /// Simulates a fault for the next requests whose "METHOD /path" contains this string. "/Client/" matches PlayFab's client API, and
    /// "/v2/" matches all of Nakama except its socket, which is "/ws". If several faults match, the latest one is used.
    void Fail(const QString& text, Failure failure, int times = std::numeric_limits<int>::max());
    void StopFailing() { _failureRules.clear(); }
    /// Delays, in seconds, for the answers to all requests whose "METHOD /path" contains the key. Ignored for requests with a simulated
    /// fault. Don't use this for "/ws", because a WebSocket can't connect if its answer is delayed.
    QHash<QString, double> Delays;
    /// Returns the number of requests so far whose "METHOD /path" contains this string.
    int Requests(const QString& text = {}) const;
    /// Counts a request, and returns the fault to simulate for it, if any.
    std::optional<Failure> CountRequestAndFindFailure(const QString& request);

    /// Returns the "X-Request-Id" of each request whose answer is held back by a simulated fault or delay.
    QSet<int> HeldRequests() const { return Web.HeldRequests() + NakamaWeb.HeldRequests(); }

private:
    struct FailureRule {
        QString Text;
        Failure Effect;
        int TimesLeft;
    };

    static std::vector<std::unique_ptr<Part> (*)(LocalServer&)>& PartMakers();

    QDateTime _start = QDateTime::currentDateTimeUtc();
    double _secondsPassed = 0;
    QList<FailureRule> _failureRules;
    QHash<QString, int> _requestCounts;
    std::vector<std::unique_ptr<Part>> _parts;
};

} // namespace Local
