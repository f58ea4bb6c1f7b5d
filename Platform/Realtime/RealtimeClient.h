#pragma once

#include "Platform/Realtime/VlmNetworkMessage.h"

#include <deque>
#include <functional>
#include <memory>

class RealtimeLink;

/// One end of a connection to a realtime server. All that happens is told inside `Poll`, in its order, and every
/// `Start` ends in exactly one `OnDisconnected`: after `Stop`, a refusal, a broken link, bytes that mean nothing,
/// or ten seconds of silence.
class RealtimeClient {
public:
    RealtimeClient();
    ~RealtimeClient();

    /// Does nothing while it is active. Whatever is not `Udp` is TCP.
    void Start(TransportType transport, const QString& address, quint16 port);
    void Stop();

    /// To be called every frame, with the time in seconds.
    void Poll(double now);

    /// Says whether it went out: not without a connection, nor with a text of 65,535 bytes or more.
    bool Send(const VlmNetworkMessage& message);

    /// Connecting or connected.
    bool IsActive() const { return _link != nullptr; }
    bool IsConnected() const { return _isConnected; }
    /// In seconds; 0 before the first measurement.
    double RoundTripTime() const { return _roundTrip; }
    /// All that the server had said by this time has been told.
    double ReceivedUpTo() const { return _receivedUpTo; }

    std::function<void()> OnConnected = [] { };
    std::function<void()> OnDisconnected = [] { };
    std::function<void(const VlmNetworkMessage&)> OnMessage = [](const VlmNetworkMessage&) { };

private:
    void Receive(QByteArrayView batch);
    void MeasureRoundTrip(double sentAt);
    void KeepAlive();

    std::unique_ptr<RealtimeLink> _link;
    /// What the link has brought since the last `Poll`.
    std::deque<std::function<void()>> _news;
    int _untoldEnds = 0;
    bool _isConnected = false;

    double _now = 0;
    /// Counts only time that was polled, so that a stalled frame is not taken for a dead link.
    double _silence = 0;
    double _nextPing = 0;
    double _roundTrip = 0;
    double _receivedUpTo = 0;
};
