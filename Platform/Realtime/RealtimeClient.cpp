#include "Platform/Realtime/RealtimeClient.h"

#include "Platform/Realtime/Framing.h"
#include "Platform/Realtime/RealtimeLink.h"

#include <algorithm>

RealtimeClient::RealtimeClient() = default;
RealtimeClient::~RealtimeClient() = default;

void RealtimeClient::Start(TransportType transport, const QString& address, quint16 port)
{
    if (_link)
        return;
    _link = transport == TransportType::Udp ? UdpTransport::Open(address, port) : TcpTransport::Open(address, port);
    _link->OnOpened = [this] {
        _news.emplace_back([this] {
            _isConnected = true;
            OnConnected();
        });
    };
    _link->OnBatch = [this](QByteArrayView batch) { Receive(batch); };
    _link->OnClosed = [this] { _news.emplace_back([this] { Stop(); }); };
    _silence = _nextPing = 0;
}

void RealtimeClient::Stop()
{
    if (!_link)
        return;
    _link.reset();
    _news.clear();
    _isConnected = false;
    _roundTrip = 0;
    ++_untoldEnds;
}

void RealtimeClient::Poll(double now)
{
    constexpr double longestSilence = 10;
    _silence += std::clamp(now - std::exchange(_now, now), 0.0, 1.0);
    if (_silence > longestSilence)
        Stop();
    while (_untoldEnds > 0 || !_news.empty()) {
        if (_untoldEnds > 0) {
            --_untoldEnds;
            OnDisconnected();
        } else {
            const auto tell = std::move(_news.front());
            _news.pop_front();
            tell();
        }
    }
    KeepAlive();
}

bool RealtimeClient::Send(const VlmNetworkMessage& message)
{
    const auto batch = _isConnected ? Framing::WriteBatch(_now, {message}) : std::nullopt;
    if (batch)
        _link->Send(*batch);
    return batch.has_value();
}

void RealtimeClient::Receive(QByteArrayView batch)
{
    const auto messages = Framing::ReadBatch(batch);
    if (!messages)
        return _link->OnClosed();
    _silence = 0;
    for (const auto& message : *messages) {
        if (const auto* envelope = std::get_if<VlmNetworkMessage>(&message))
            _news.emplace_back([this, envelope = *envelope] { OnMessage(envelope); });
        else if (const auto* pong = std::get_if<Framing::Pong>(&message))
            _news.emplace_back([this, sentAt = pong->Time] { MeasureRoundTrip(sentAt); });
        else // Whoever asks wants to know what has been heard.
            _news.emplace_back(
                [this, time = std::get<Framing::Ping>(message).Time] { _link->Send(*Framing::WriteBatch(_now, {Framing::Pong{time}})); });
    }
}

void RealtimeClient::MeasureRoundTrip(double sentAt)
{
    _receivedUpTo = sentAt;
    if (const auto sample = _now - sentAt; sample >= 0 && sample < 60)
        _roundTrip = _roundTrip == 0 ? sample : (2 * _roundTrip + sample) / 3;
}

void RealtimeClient::KeepAlive()
{
    constexpr double pingInterval = 1;
    if (!_isConnected || _now < _nextPing)
        return;
    _nextPing = _now + pingInterval;
    _link->Send(*Framing::WriteBatch(_now, {Framing::Ping{_now}}));
}
