#pragma once

#include "Platform/Realtime/Framing.h"
#include "Platform/Realtime/RateLimiter.h"
#include "Platform/Realtime/RealtimeLink.h"

#include <deque>
#include <map>
#include <set>

/// Connections that get the same messages, after the moves of matches. A slow connection misses some.
struct Crowd {
    std::set<int> Members;

    // The server's part: the messages that wait, the batch that the members are getting, and who got it last.
    RateLimiter ReceiveLimit;
    QByteArray Unsent;
    QByteArray CurrentBatch;
    int LastReceiver = 0;

    bool HasMessages() const { return !Unsent.isEmpty() || !CurrentBatch.isEmpty(); }
};

/// Serves any number of `RealtimeClient`s. Each connection has a number that is never used again. Connections and messages are reported
/// at once; disconnections and delayed calls wait for `Step`, the only clock. A client beyond its `RateLimiter` is ignored.
class RealtimeServer {
public:
    /// Gives the port, or 0 if it is taken. Port 0 asks for a free one.
    quint16 Listen(TransportType transport, const QString& address, quint16 port);
    /// Listens no more and closes every connection.
    void Stop();

    void Step(double seconds);
    void After(double seconds, std::function<void()> act);

    double Now() const { return _now; }

    void Send(int connection, const VlmNetworkMessage& message);
    void Send(int connection, const std::vector<Framing::Message>& messages);
    /// For talk. Says whether it will go out: a crowd that is shouted at is left in peace.
    bool SendToCrowd(const std::shared_ptr<Crowd>& crowd, const VlmNetworkMessage& message);
    /// Whether it is heard before all others.
    void SetPreferred(int connection, bool isPreferred);
    /// Nothing more is heard from it.
    void Close(int connection);
    /// Ignores the connection, but closes it later: a client that floods the server would reconnect at once.
    void IgnoreAndClose(int connection);
    /// Closes it if it says nothing for so many seconds from now.
    void CloseIfSilent(int connection, double seconds);
    /// Pings it, and acts as soon as it answers.
    void PingThen(int connection, std::function<void()> onPong);

    std::function<void(int connection)> OnConnected = [](int) { };
    std::function<void(int connection)> OnDisconnected = [](int) { };
    std::function<void(int connection, const VlmNetworkMessage&)> OnMessage = [](int, const VlmNetworkMessage&) { };

    // Bad networks, for tests.

    /// The link stays open, but nothing passes in either direction.
    void Silence(int connection);
    /// Sends these bytes as a batch, whatever they are.
    void SendBatch(int connection, const QByteArray& batch);
    double PingDelay = 0;

private:
    struct Connection {
        std::unique_ptr<RealtimeLink> Link;
        double HeardAt = 0;
        bool IsSilenced = false;
        bool IsClosed = false;
        /// One callback for each ping that is still unanswered.
        std::deque<std::function<void()>> OnPong;
        RateLimiter SendLimit;
    };

    void Accept(std::unique_ptr<RealtimeLink> link);
    void Receive(int connection, QByteArrayView batch);
    void Handle(int connection, const Framing::Message& message);
    void AnswerPing(int connection, Framing::Ping ping);
    void SendToWaitingCrowds();
    void SendToNextMembers(Crowd& crowd);
    void CloseWhenIdle(int connection);
    Connection* FindOpen(int connection);

    std::vector<std::unique_ptr<RealtimeListener>> _listeners;
    std::map<int, Connection> _connections;
    std::multimap<double, std::function<void()>> _scheduled;
    int _lastNumber = 0;
    std::deque<std::shared_ptr<Crowd>> _waitingCrowds;
    int _crowdSendsLeft = 0;
    double _now = 0;
};
