#pragma once

#include "Platform/Realtime/Framing.h"

#include <deque>
#include <functional>
#include <memory>

class RealtimeLink;

/// A connection to a realtime server. `Poll` calls the callbacks, in the order of the events. Every `Start` ends with exactly one
/// `OnDisconnected`: after `Stop`, a refusal, a broken link, invalid bytes, or ten seconds of silence.
class RealtimeClient {
public:
    RealtimeClient();
    ~RealtimeClient();

    /// Does nothing while it is active. Whatever is not `Udp` is TCP.
    void Start(TransportType transport, const QString& address, quint16 port);
    void Stop();

    /// To be called every frame, with the time in seconds.
    void Poll(double now);

    /// Returns false without a connection, or if a text has 65,535 bytes or more.
    bool Send(const VlmNetworkMessage& message);

    /// Connecting or connected.
    bool IsActive() const { return _link != nullptr; }
    bool IsConnected() const { return _isConnected; }
    /// In seconds; 0 before the first measurement.
    double RoundTripTime() const { return _roundTrip; }
    /// All messages that the server has sent until this time have been reported.
    double ReceivedUpTo() const { return _receivedUpTo; }

    std::function<void()> OnConnected = [] { };
    std::function<void()> OnDisconnected = [] { };
    std::function<void(const VlmNetworkMessage&)> OnMessage = [](const VlmNetworkMessage&) { };

private:
    void QueueMessages(QByteArrayView batch);
    /// Answers a ping only now, as the server wants to know what has been reported.
    void Handle(const Framing::Message& message);
    void ReportEvents();
    void MeasureRoundTrip(double sentAt);
    void KeepAlive();

    std::unique_ptr<RealtimeLink> _link;
    std::deque<std::function<void()>> _unreportedEvents;
    int _unreportedStops = 0;
    bool _isConnected = false;

    double _now = 0;
    /// Counts only time that was polled, so that a stalled frame is not taken for a dead link.
    double _silentSeconds = 0;
    double _nextPing = 0;
    double _roundTrip = 0;
    double _receivedUpTo = 0;
};
