#include "Platform/Realtime/RealtimeServer.h"

quint16 RealtimeServer::Listen(TransportType transport, const QString& address, quint16 port)
{
    const auto listen = transport == TransportType::Udp ? UdpTransport::Listen : TcpTransport::Listen;
    _listeners.push_back(listen(address, port, [this](std::unique_ptr<RealtimeLink> link) { Accept(std::move(link)); }));
    return _listeners.back()->Port();
}

void RealtimeServer::Stop()
{
    _listeners.clear();
    for (const auto& [number, connection] : _connections)
        Close(number);
}

void RealtimeServer::Step(double seconds)
{
    _now += seconds;
    while (!_agenda.empty() && _agenda.begin()->first <= _now)
        _agenda.extract(_agenda.begin()).mapped()();
}

void RealtimeServer::After(double seconds, std::function<void()> act)
{
    _agenda.emplace(_now + seconds, std::move(act));
}

void RealtimeServer::Send(int connection, const VlmNetworkMessage& message)
{
    if (const auto batch = Framing::WriteBatch(_now, {message}))
        SendBatch(connection, *batch);
}

void RealtimeServer::SendBatch(int connection, const QByteArray& batch)
{
    if (const auto* passing = FindPassing(connection))
        passing->Link->Send(batch);
}

void RealtimeServer::Close(int connection)
{
    const auto found = _connections.find(connection);
    if (found == _connections.end() || std::exchange(found->second.IsClosed, true))
        return;
    After(0, [this, connection] {
        _connections.erase(connection);
        OnDisconnected(connection);
    });
}

void RealtimeServer::Probe(int connection, double patience, std::function<void()> act)
{
    _connections.at(connection).OnPong = std::move(act);
    SendBatch(connection, *Framing::WriteBatch(_now, {Framing::Ping{_now}}));
    After(patience, [this, connection] {
        if (const auto found = _connections.find(connection); found != _connections.end() && found->second.OnPong)
            Close(connection);
    });
}

void RealtimeServer::Silence(int connection)
{
    if (auto* passing = FindPassing(connection))
        passing->IsSilenced = true;
}

void RealtimeServer::Accept(std::unique_ptr<RealtimeLink> link)
{
    const auto number = ++_lastNumber;
    link->OnBatch = [this, number](QByteArrayView batch) { Receive(number, batch); };
    link->OnClosed = [this, number] { Close(number); };
    _connections[number] = {std::move(link), _now};
    CloseWhenIdle(number);
    OnConnected(number);
}

void RealtimeServer::Receive(int connection, QByteArrayView batch)
{
    const auto messages = Framing::ReadBatch(batch);
    if (!messages)
        return Close(connection);
    for (const auto& message : *messages) {
        auto* passing = FindPassing(connection);
        if (!passing)
            return;
        passing->HeardAt = _now;
        if (const auto* envelope = std::get_if<VlmNetworkMessage>(&message))
            OnMessage(connection, *envelope);
        else if (const auto* ping = std::get_if<Framing::Ping>(&message))
            AnswerPing(connection, *ping);
        else if (const auto act = std::exchange(passing->OnPong, {}))
            act();
    }
}

void RealtimeServer::AnswerPing(int connection, Framing::Ping ping)
{
    const auto answer = [=, this] { SendBatch(connection, *Framing::WriteBatch(_now, {Framing::Pong{ping.Time}})); };
    PingDelay > 0 ? After(PingDelay, answer) : answer();
}

void RealtimeServer::CloseWhenIdle(int connection)
{
    constexpr double longestIdle = 30;
    const auto found = _connections.find(connection);
    if (found == _connections.end())
        return;
    if (const auto deadline = found->second.HeardAt + longestIdle; deadline > _now)
        _agenda.emplace(deadline, [this, connection] { CloseWhenIdle(connection); });
    else
        Close(connection);
}

RealtimeServer::Connection* RealtimeServer::FindPassing(int connection)
{
    const auto found = _connections.find(connection);
    return found == _connections.end() || found->second.IsClosed || found->second.IsSilenced ? nullptr : &found->second;
}
