#pragma once

#include "Platform/Realtime/Framing.h"

#include <deque>
#include <functional>
#include <memory>

class RealtimeLink;

/// A connection to a realtime server. `Poll` calls the callbacks in the order of the events. Each connection ends with exactly one
/// `OnDisconnected`, even if it was never established. The reason can be `Stop`, a refused or broken connection, invalid data, or ten
/// seconds without data.
class RealtimeClient {
public:
    RealtimeClient();
    ~RealtimeClient();

    /// Connects to the server. Does nothing if the client is already active. Uses TCP for every transport except `Udp`.
    void Start(TransportType transport, const QString& address, quint16 port);
    void Stop();

    /// Call this every frame, with the time in seconds.
    void Poll(double now);

    /// Returns false if there is no connection, or if a string has 65,535 bytes or more.
    bool Send(const VlmNetworkMessage& message);

    /// Returns whether the client is connecting or connected.
    bool IsActive() const { return _link != nullptr; }
    bool IsConnected() const { return _isConnected; }
    /// Returns the average round-trip time in seconds, or 0 if it isn't known.
    double RoundTripTime() const { return _roundTrip; }
    /// Returns the time up to which the server's messages have been delivered, on the same clock as `Poll`. Every message that the server
    /// sent earlier has arrived, unless it was lost with an earlier connection.
    ///
    /// This is the time at which the client sent the last ping that the server has answered.
    double ReceivedUpTo() const { return _receivedUpTo; }

    std::function<void()> OnConnected = [] { };
    std::function<void()> OnDisconnected = [] { };
    std::function<void(const VlmNetworkMessage&)> OnMessage = [](const VlmNetworkMessage&) { };

private:
    void QueueMessages(QByteArrayView batch);
    /// Handles a message during `Poll`. Pings are answered only here, because the server takes a `Pong` as confirmation that the client
    /// has handled all earlier messages.
    void Handle(const Framing::Message& message);
    void ReportEvents();
    void MeasureRoundTrip(double sentAt);
    void KeepAlive();

    std::unique_ptr<RealtimeLink> _link;
    std::deque<std::function<void()>> _unreportedEvents;
    int _unreportedStops = 0;
    bool _isConnected = false;

    double _now = 0;
    /// The number of seconds since data last arrived. Each call to `Poll` adds at most one second, so that a stalled frame isn't mistaken
    /// for a broken connection.
    double _silentSeconds = 0;
    double _nextPing = 0;
    double _roundTrip = 0;
    double _receivedUpTo = 0;
};
