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

/// Ports are named by their usual number, whichever they really get.
namespace Ports {
constexpr quint16 Nakama = 7350;
/// Everything else that speaks HTTP also has this port, such as the web.
constexpr quint16 PlayFab = 7360;
constexpr quint16 Rooms = 7777;
constexpr quint16 UdpRooms = 7778;
constexpr quint16 Fallback = 9999;
constexpr quint16 All[] = {Nakama, PlayFab, Rooms, UdpRooms, Fallback};
} // namespace Ports

/// One of the things that the server stands in for. It has a folder below `Server/`, opens its routes or ports in a
/// constructor that takes the `LocalServer&`, and joins every server by a line in its source:
///
///     static const LocalServer::Registration<Pictures> registration;
class Part {
public:
    virtual ~Part() = default;
    /// That much time has passed on the server's clock.
    virtual void Step(double /*seconds*/) { }
};

struct Options {
    QHostAddress Address = QHostAddress::LocalHost;
    /// The port to take in place of a usual one; 0 is any that is free.
    QHash<quint16, quint16> OtherPorts;
    /// Where another server of the same data listens in its place, by the usual ports.
    QHash<quint16, quint16> PortsElsewhere;
    /// Empty: nothing is kept.
    QString DataFolder;
    /// Empty: the one beside the program.
    QString TitleFile;
};

/// Stands in for everything outside the game, over real sockets.
class LocalServer {
    // What the public members are made from.
    const Options _options;
    QHash<quint16, quint16> _ports = _options.OtherPorts;

public:
    /// Throws `std::runtime_error` if a port, the data or the title cannot be had.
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
    /// Not while the parts are being made.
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
    /// For other kinds of sockets: `open` gets the address and the port to take, and gives the port it got, or 0.
    void Listen(quint16 usualPort, const std::function<quint16(const QHostAddress&, quint16)>& open);
    /// 0 if nothing listens there.
    quint16 Port(quint16 usualPort) const { return _ports.value(usualPort); }
    /// As clients are to name it.
    QString Host() const;

    /// The server's clock, in UTC. Only the next two functions move it.
    QDateTime Now() const { return _start.addMSecs(qRound64(_secondsPassed * 1000)); }
    void SetClock(const QDateTime& now);
    void Step(double seconds);

    /// Lets the next requests go wrong whose "METHOD /path" holds this text: "/Client/" is all of PlayFab, "/v2/" all
    /// of Nakama but "/ws", its socket. The latest order that fits counts.
    void Fail(const QString& text, Failure failure, int times = std::numeric_limits<int>::max());
    void StopFailing() { _failureRules.clear(); }
    /// The seconds that such requests take anyway.
    QHash<QString, double> Delays;
    /// How many requests have come whose "METHOD /path" holds this text.
    int Requests(const QString& text = {}) const;
    /// For parts: counts a request, and says how it is to go wrong.
    std::optional<Failure> CountRequestAndFindFailure(const QString& request);

    /// The "X-Request-Id" of each request whose answer is held back.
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
