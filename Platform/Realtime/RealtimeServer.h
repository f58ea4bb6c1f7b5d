#pragma once

#include "Platform/Realtime/Framing.h"
#include "Platform/Realtime/RateLimiter.h"
#include "Platform/Realtime/RealtimeLink.h"

#include <deque>
#include <map>
#include <set>

/// Connections that all receive the same messages, such as the players in a chat room. Moves in matches take priority over these messages,
/// and slow connections miss some of them.
struct Crowd {
    std::set<int> Members;

    // The fields below are only for `RealtimeServer`. It sends `CurrentBatch` to a few connections at a time, while new messages wait in
    // `Unsent`.
    RateLimiter ReceiveLimit;
    QByteArray Unsent;
    QByteArray CurrentBatch;
    int LastReceiver = 0;

    bool HasMessages() const { return !Unsent.isEmpty() || !CurrentBatch.isEmpty(); }
};

/// Serves many `RealtimeClient`s. Each connection has a number that is never reused. Connections and messages are reported immediately.
/// Disconnections and delayed calls are handled in `Step`, which also advances the server's time. A client that exceeds its `RateLimiter`
/// is disconnected.
class RealtimeServer {
public:
    /// Returns the port, or 0 if it can't be opened. If `port` is 0, any free port is used.
    quint16 Listen(TransportType transport, const QString& address, quint16 port);
    /// Stops listening and closes all connections.
    void Stop();

    void Step(double seconds);
    void After(double seconds, std::function<void()> act);

    double Now() const { return _now; }

    void Send(int connection, const VlmNetworkMessage& message);
    void Send(int connection, const std::vector<Framing::Message>& messages);
    /// Sends a message that may be lost, such as a chat message. Returns false if the message is dropped, for example because it exceeds
    /// the crowd's rate limit.
    bool SendToCrowd(const std::shared_ptr<Crowd>& crowd, const VlmNetworkMessage& message);
    /// Sets whether messages from this connection are read before those from connections that aren't preferred. Has no effect for UDP.
    void SetPreferred(int connection, bool isPreferred);
    /// Closes the connection and ignores all further messages from it.
    void Close(int connection);
    /// Treats the connection as closed, but disconnects the client only after ten seconds. Otherwise a client that floods the server would
    /// reconnect immediately.
    void IgnoreAndClose(int connection);
    /// Closes the connection if no message arrives from it within this time.
    void CloseIfSilent(int connection, double seconds);
    /// Pings the client, and calls `onPong` as soon as it answers.
    void PingThen(int connection, std::function<void()> onPong);

    std::function<void(int connection)> OnConnected = [](int) { };
    std::function<void(int connection)> OnDisconnected = [](int) { };
    std::function<void(int connection, const VlmNetworkMessage&)> OnMessage = [](int, const VlmNetworkMessage&) { };

    // Network faults for tests.

    /// Stops passing data in either direction, without closing the connection.
    void Silence(int connection);
    /// Sends these bytes as a batch, even if they are invalid.
    void SendBatch(int connection, const QByteArray& batch);
    double PingDelay = 0;

private:
    struct Connection {
        std::unique_ptr<RealtimeLink> Link;
        double HeardAt = 0;
        bool IsSilenced = false;
        bool IsClosed = false;
        /// One callback for each unanswered ping.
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
