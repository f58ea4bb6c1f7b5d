/*
 * Turns the callbacks of the link into a queue that `Poll` empties, so that the owner's callbacks
 * run only during `Poll`. Opening, closing and received messages are appended to
 * `_unreportedEvents`. `Stop` clears that queue and raises `_unreportedStops`, which is reported
 * first. `Poll` updates the clock, checks for silence, reports the events and then sends a ping if
 * one is due.
 */
#include "Platform/Realtime/RealtimeClient.h"

#include "Platform/Realtime/RealtimeLink.h"

#include <algorithm>

RealtimeClient::RealtimeClient() = default;
RealtimeClient::~RealtimeClient() = default;

void RealtimeClient::Start(TransportType transport, const QString& address, quint16 port)
{
    if (_link)
        return;
    _link = transport == TransportType::Udp ? UdpTransport::Open(address, port) : TcpTransport::Open(address, port);
    const auto reportConnection = [this] {
        _isConnected = true;
        OnConnected();
    };
    const auto stop = [this] { Stop(); };
    const auto runInNextPoll = [this](const auto& callback) { _unreportedEvents.emplace_back(callback); };
    _link->OnOpened = [=] { runInNextPoll(reportConnection); };
    _link->OnBatch = [this](QByteArrayView batch) { QueueMessages(batch); };
    // Stopping right here would destroy the link inside its own callback, so the stop is queued.
    // Messages that arrived before it are still delivered.
    _link->OnClosed = [=] { runInNextPoll(stop); };
    _silentSeconds = _nextPing = 0;
}

void RealtimeClient::Stop()
{
    if (!_link)
        return;
    _link.reset();
    // The dropped events belong to the closed link. `Handle` relies on this, because it uses
    // `_link` without checking it.
    _unreportedEvents.clear();
    _isConnected = false;
    _roundTrip = 0;
    ++_unreportedStops;
}

void RealtimeClient::Poll(double now)
{
    constexpr double longestSilence = 10, longestFrame = 1;
    _silentSeconds += std::clamp(now - _now, 0.0, longestFrame);
    _now = now;
    if (_silentSeconds > longestSilence)
        Stop();
    ReportEvents();
    KeepAlive();
}

void RealtimeClient::ReportEvents()
{
    auto& eventsSinceLastStop = _unreportedEvents;
    // Queued events are newer than every counted stop, because `Stop` clears the queue. Stops
    // therefore go first.
    while (_unreportedStops > 0 || !eventsSinceLastStop.empty()) {
        if (_unreportedStops > 0) {
            --_unreportedStops;
            OnDisconnected();
        } else {
            // The event leaves the queue before it runs, because it may call `Stop`, which clears
            // the queue.
            const auto reportEvent = std::move(eventsSinceLastStop.front());
            eventsSinceLastStop.pop_front();
            reportEvent();
        }
    }
}

bool RealtimeClient::Send(const VlmNetworkMessage& message)
{
    const auto batch = _isConnected ? Framing::WriteBatch(_now, {message}) : std::nullopt;
    if (batch)
        _link->Send(*batch);
    return batch.has_value();
}

void RealtimeClient::QueueMessages(QByteArrayView batch)
{
    const auto messages = Framing::ReadBatch(batch);
    if (!messages)
        return _link->OnClosed();
    _silentSeconds = 0;
    for (const auto& message : *messages)
        _unreportedEvents.emplace_back([this, message] { Handle(message); });
}

void RealtimeClient::Handle(const Framing::Message& message)
{
    if (const auto* envelope = std::get_if<VlmNetworkMessage>(&message)) {
        OnMessage(*envelope);
    } else if (const auto* pong = std::get_if<Framing::Pong>(&message)) {
        const auto ownPingSentAt = pong->Time;
        _receivedUpTo = ownPingSentAt;
        MeasureRoundTrip(ownPingSentAt);
    } else if (const auto* ping = std::get_if<Framing::Ping>(&message)) {
        _link->Send(*Framing::WriteBatch(_now, {Framing::Pong{ping->Time}}));
    }
}

void RealtimeClient::MeasureRoundTrip(double sentAt)
{
    constexpr double longestRoundTrip = 60;
    const auto sample = _now - sentAt;
    const auto isPlausible = sample >= 0 && sample < longestRoundTrip;
    if (!isPlausible)
        return;
    // For example, an average of 0.1 and a sample of 0.4 give (0.2 + 0.4) / 3 = 0.2. The first
    // sample is taken as it is, since 0 means unknown.
    const auto movingAverage = (2 * _roundTrip + sample) / 3;
    _roundTrip = _roundTrip == 0 ? sample : movingAverage;
}

void RealtimeClient::KeepAlive()
{
    constexpr double pingInterval = 1;
    if (!_isConnected || _now < _nextPing)
        return;
    _nextPing = _now + pingInterval;
    _link->Send(*Framing::WriteBatch(_now, {Framing::Ping{_now}}));
}
