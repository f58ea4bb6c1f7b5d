#include "Platform/Realtime/RealtimeServer.h"

#include <algorithm>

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
    // Limits the talk in each step, so that no move has to wait for it. A message to thousands of listeners takes a second.
    constexpr double talksASecond = 4000;
    _talksLeft = static_cast<int>(std::min(seconds, 0.02) * talksASecond);
    SendTalk();
}

void RealtimeServer::After(double seconds, std::function<void()> act)
{
    _agenda.emplace(_now + seconds, std::move(act));
}

void RealtimeServer::Send(int connection, const VlmNetworkMessage& message)
{
    Send(connection, std::vector<Framing::Message>{message});
}

void RealtimeServer::Send(int connection, const std::vector<Framing::Message>& messages)
{
    if (const auto batch = Framing::WriteBatch(_now, messages); batch && !messages.empty())
        SendBatch(connection, *batch);
}

bool RealtimeServer::SendToCrowd(const std::shared_ptr<Crowd>& crowd, const VlmNetworkMessage& message)
{
    constexpr qsizetype mostNews = 8 * 1024;
    const auto bytes = Framing::WriteMessage(message);
    if (!bytes || crowd->News.size() > mostNews
        || !crowd->Hears.TryConsume(1 + RateLimiter::CostOf(static_cast<double>(bytes->size())), _now))
        return false;
    if (crowd->News.isEmpty() && crowd->Round.isEmpty())
        _crowds.push_back(crowd);
    crowd->News += *bytes;
    return true;
}

void RealtimeServer::SendTalk()
{
    while (_talksLeft > 0 && !_crowds.empty()) {
        const auto crowd = _crowds.front();
        _crowds.pop_front();
        SendTalk(*crowd);
        if (!crowd->Round.isEmpty() || !crowd->News.isEmpty())
            _crowds.push_back(crowd);
    }
}

/// Sends the crowd's news to a few of its members, so that a large crowd doesn't hold up the others.
void RealtimeServer::SendTalk(Crowd& crowd)
{
    if (crowd.Round.isEmpty()) {
        crowd.Round = Framing::WriteBatch(_now, std::exchange(crowd.News, {}));
        crowd.Last = 0;
    }
    auto next = crowd.Members.upper_bound(crowd.Last);
    for (int most = 20; most > 0 && next != crowd.Members.end(); --most, --_talksLeft) {
        crowd.Last = *next++;
        if (const auto* passing = FindPassing(crowd.Last); passing && !passing->Link->HasUnsentData())
            passing->Link->Send(crowd.Round);
    }
    if (next == crowd.Members.end())
        crowd.Round.clear();
}

void RealtimeServer::SendBatch(int connection, const QByteArray& batch)
{
    if (const auto* passing = FindPassing(connection))
        passing->Link->Send(batch);
}

void RealtimeServer::SetPreferred(int connection, bool isPreferred)
{
    if (const auto* passing = FindPassing(connection))
        passing->Link->SetPreferred(isPreferred);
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

void RealtimeServer::IgnoreAndClose(int connection)
{
    constexpr double patience = 10;
    if (!FindPassing(connection))
        return;
    std::shared_ptr<RealtimeLink> link = std::move(_connections.at(connection).Link);
    link->StopReading();
    After(patience, [link] { });
    Close(connection);
}

void RealtimeServer::CloseIfSilent(int connection, double patience)
{
    After(patience, [this, connection, since = _now] {
        if (const auto found = _connections.find(connection); found != _connections.end() && found->second.HeardAt <= since)
            Close(connection);
    });
}

void RealtimeServer::PingThen(int connection, std::function<void()> act)
{
    _connections.at(connection).OnPong.push_back(std::move(act));
    SendBatch(connection, *Framing::WriteBatch(_now, {Framing::Ping{_now}}));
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
    auto* sender = FindPassing(connection);
    if (!sender)
        return;
    if (!sender->Says.TryConsume(RateLimiter::CostOf(batch.size()), _now))
        return IgnoreAndClose(connection);
    const auto messages = Framing::ReadBatch(batch);
    if (!messages)
        return Close(connection);
    // Answers to the server's own pings don't count against the allowance.
    const auto pongs = std::ranges::count_if(*messages, [](const auto& message) { return std::holds_alternative<Framing::Pong>(message); });
    const auto answers = std::min(static_cast<std::size_t>(pongs), sender->OnPong.size());
    if (!sender->Says.TryConsume(static_cast<double>(messages->size() - answers), _now))
        return IgnoreAndClose(connection);
    for (const auto& message : *messages) {
        auto* passing = FindPassing(connection);
        if (!passing)
            return;
        passing->HeardAt = _now;
        if (const auto* envelope = std::get_if<VlmNetworkMessage>(&message))
            OnMessage(connection, *envelope);
        else if (const auto* ping = std::get_if<Framing::Ping>(&message))
            AnswerPing(connection, *ping);
        else if (!passing->OnPong.empty()) {
            const auto act = std::move(passing->OnPong.front());
            passing->OnPong.pop_front();
            act();
        }
    }
    SendTalk();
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
