#pragma once

#include "Platform/Realtime/Framing.h"
#include "Platform/Realtime/RealtimeLink.h"

#include <map>

/// The other end of any number of `RealtimeClient`s. Connections are known by numbers that
/// are never used twice. Arrivals are told at once; ends and delayed work wait for `Step`, which is its only clock.
class RealtimeServer {
public:
    /// Gives the port, or 0 if it is taken. Port 0 asks for a free one.
    quint16 Listen(TransportType transport, const QString& address, quint16 port);
    /// Listens no more and closes every connection.
    void Stop();

    void Step(double seconds);
    void After(double seconds, std::function<void()> act);

    void Send(int connection, const VlmNetworkMessage& message);
    /// Nothing more is heard from it.
    void Close(int connection);
    /// Pings it, and acts as soon as it answers. It is closed if that takes longer than so many seconds.
    void Probe(int connection, double patience, std::function<void()> act);

    std::function<void(int connection)> OnConnected = [](int) {};
    std::function<void(int connection)> OnDisconnected = [](int) {};
    std::function<void(int connection, const VlmNetworkMessage&)> OnMessage = [](int, const VlmNetworkMessage&) {};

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
        std::function<void()> OnPong;
    };

    void Accept(std::unique_ptr<RealtimeLink> link);
    void Receive(int connection, QByteArrayView batch);
    void AnswerPing(int connection, Framing::Ping ping);
    void CloseWhenIdle(int connection);
    Connection* FindPassing(int connection);

    std::vector<std::unique_ptr<RealtimeListener>> _listeners;
    std::map<int, Connection> _connections;
    std::multimap<double, std::function<void()>> _agenda;
    int _lastNumber = 0;
    double _now = 0;
};
