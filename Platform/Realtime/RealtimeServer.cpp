/*
 * Keeps the connections in a map by number, and runs delayed work from `_scheduled`, ordered by
 * the server's own clock, which moves only in `Step`. A batch goes from the link through
 * `Receive`, which checks the limits and parses it, to `Handle` and the owner's callbacks. `Close`
 * only marks a connection, and a scheduled call erases it later, so references into the map stay
 * valid while a batch is handled. Crowd messages are queued and sent in portions, within a budget
 * that `Step` renews and `Receive` can also spend.
 */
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
    // `Close` doesn't erase anything yet, so the loop can continue. The disconnections are
    // reported in the next `Step`.
    for (const auto& [number, connection] : _connections)
        Close(number);
}

void RealtimeServer::Step(double seconds)
{
    _now += seconds;
    while (!_scheduled.empty() && _scheduled.begin()->first <= _now) {
        // The entry is removed before it runs, because it may schedule more. A call added without
        // a delay still runs in this loop.
        const auto act = std::move(_scheduled.extract(_scheduled.begin()).mapped());
        act();
    }
    // Limit how much is sent to `Crowd`s, such as the players in chat rooms, in each step. Otherwise their messages could delay the moves
    // in matches.
    constexpr double crowdSendsPerSecond = 4000, longestStep = 0.02;
    // A step of 0.01 seconds allows 40 sends, and one of 0.05 seconds allows 80. What is left of
    // the previous budget is discarded.
    _crowdSendsLeft = static_cast<int>(std::min(seconds, longestStep) * crowdSendsPerSecond);
    SendToWaitingCrowds();
}

void RealtimeServer::After(double seconds, std::function<void()> act)
{
    _scheduled.emplace(_now + seconds, std::move(act));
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
    constexpr qsizetype mostUnsentBytes = 8 * 1024;
    constexpr double costOfAnyMessage = 1;
    const auto bytes = Framing::WriteMessage(message);
    // The size is checked before adding, so `Unsent` can pass the limit by one message. A message
    // rejected here doesn't use up the rate limit.
    const auto isQueueFull = crowd->Unsent.size() > mostUnsentBytes;
    if (!bytes || isQueueFull)
        return false;
    const auto cost = costOfAnyMessage + RateLimiter::CostOf(static_cast<double>(bytes->size()));
    const auto isWithinRateLimit = crowd->ReceiveLimit.TryConsume(cost, _now);
    if (!isWithinRateLimit)
        return false;
    // This must be determined before adding to `Unsent`. Afterwards `HasMessages` would be true,
    // and the crowd would never be queued.
    const auto isAlreadyWaiting = crowd->HasMessages();
    if (!isAlreadyWaiting)
        _waitingCrowds.push_back(crowd);
    crowd->Unsent += *bytes;
    return true;
}

void RealtimeServer::SendToWaitingCrowds()
{
    while (_crowdSendsLeft > 0 && !_waitingCrowds.empty()) {
        const auto crowd = _waitingCrowds.front();
        _waitingCrowds.pop_front();
        SendToNextMembers(*crowd);
        if (crowd->HasMessages())
            _waitingCrowds.push_back(crowd);
    }
}

/// Sends the crowd's messages to its next few members. The remaining members follow in later calls, so that a large crowd doesn't delay
/// other crowds.
void RealtimeServer::SendToNextMembers(Crowd& crowd)
{
    constexpr int mostMembers = 20;
    if (crowd.CurrentBatch.isEmpty()) {
        crowd.CurrentBatch = Framing::WriteBatch(_now, std::exchange(crowd.Unsent, {}));
        crowd.LastReceiver = 0;
    }
    // Searching by number lets members join or leave between calls. With members 3, 7 and 9 and a
    // last receiver of 7, it continues at 9. Connection numbers start at 1, so 0 begins with the
    // first member.
    auto next = crowd.Members.upper_bound(crowd.LastReceiver);
    for (int i = 0; i < mostMembers && next != crowd.Members.end(); ++i) {
        crowd.LastReceiver = *next;
        ++next;
        // Members that are closed or too slow count as well. The budget can fall below 0 here,
        // since it is only checked between crowds.
        --_crowdSendsLeft;
        const auto* receiver = FindOpen(crowd.LastReceiver);
        const auto isTooSlow = receiver && receiver->Link->HasUnsentData();
        if (receiver && !isTooSlow)
            receiver->Link->Send(crowd.CurrentBatch);
    }
    const auto wasSentToAll = next == crowd.Members.end();
    if (wasSentToAll)
        crowd.CurrentBatch.clear();
}

void RealtimeServer::SendBatch(int connection, const QByteArray& batch)
{
    if (const auto* found = FindOpen(connection))
        found->Link->Send(batch);
}

void RealtimeServer::SetPreferred(int connection, bool isPreferred)
{
    if (const auto* found = FindOpen(connection))
        found->Link->SetPreferred(isPreferred);
}

void RealtimeServer::Close(int connection)
{
    const auto found = _connections.find(connection);
    if (found == _connections.end() || found->second.IsClosed)
        return;
    found->second.IsClosed = true;
    // The caller may be inside a callback of this link, where destroying it isn't allowed.
    After(0, [this, connection] {
        _connections.erase(connection);
        OnDisconnected(connection);
    });
}

void RealtimeServer::IgnoreAndClose(int connection)
{
    constexpr double secondsBeforeClientMayReconnect = 10;
    if (!FindOpen(connection))
        return;
    // The link is moved out so that it outlives the erased connection. It is shared because
    // `std::function` needs a copyable lambda.
    std::shared_ptr<RealtimeLink> ignoredLink = std::move(_connections.at(connection).Link);
    ignoredLink->StopReading();
    const auto disconnectClient = [ignoredLink]() mutable { ignoredLink.reset(); };
    After(secondsBeforeClientMayReconnect, disconnectClient);
    Close(connection);
}

void RealtimeServer::CloseIfSilent(int connection, double seconds)
{
    After(seconds, [this, connection, since = _now] {
        const auto found = _connections.find(connection);
        const auto wasSilent = found != _connections.end() && found->second.HeardAt <= since;
        if (wasSilent)
            Close(connection);
    });
}

// The number must still be in `_connections`, otherwise `at` throws. If the connection is erased
// before the answer arrives, the callback is dropped without being called.
void RealtimeServer::PingThen(int connection, std::function<void()> onPong)
{
    _connections.at(connection).OnPong.push_back(std::move(onPong));
    SendBatch(connection, *Framing::WriteBatch(_now, {Framing::Ping{_now}}));
}

void RealtimeServer::Silence(int connection)
{
    if (auto* found = FindOpen(connection))
        found->IsSilenced = true;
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
    auto* sender = FindOpen(connection);
    if (!sender)
        return;
    const auto areBytesWithinLimit = sender->SendLimit.TryConsume(RateLimiter::CostOf(batch.size()), _now);
    if (!areBytesWithinLimit)
        return IgnoreAndClose(connection);
    const auto messages = Framing::ReadBatch(batch);
    if (!messages)
        return Close(connection);
    const auto isPong = [](const Framing::Message& message) { return std::holds_alternative<Framing::Pong>(message); };
    const auto pongs = static_cast<std::size_t>(std::ranges::count_if(*messages, isPong));
    // Answers to the server's own pings are free. With 5 messages, 3 of them pongs, and 2
    // unanswered pings, the batch is charged 3.
    const auto answersToOwnPings = std::min(pongs, sender->OnPong.size());
    const auto unrequestedMessages = static_cast<double>(messages->size() - answersToOwnPings);
    const auto areMessagesWithinLimit = sender->SendLimit.TryConsume(unrequestedMessages, _now);
    if (!areMessagesWithinLimit)
        return IgnoreAndClose(connection);
    for (const auto& message : *messages) {
        const auto hasEarlierMessageClosedIt = !FindOpen(connection);
        if (hasEarlierMessageClosedIt)
            return;
        Handle(connection, message);
    }
    // Messages that the handlers passed to `SendToCrowd` can go out now if this step's budget
    // isn't used up.
    SendToWaitingCrowds();
}

void RealtimeServer::Handle(int connection, const Framing::Message& message)
{
    auto& sender = _connections.at(connection);
    sender.HeardAt = _now;
    if (const auto* envelope = std::get_if<VlmNetworkMessage>(&message)) {
        OnMessage(connection, *envelope);
    } else if (const auto* ping = std::get_if<Framing::Ping>(&message)) {
        AnswerPing(connection, *ping);
    } else if (!sender.OnPong.empty()) {
        // The oldest callback belongs to this pong, because the link keeps the order. It is
        // removed first, since it may call `PingThen` itself.
        const auto onPong = std::move(sender.OnPong.front());
        sender.OnPong.pop_front();
        onPong();
    }
}

void RealtimeServer::AnswerPing(int connection, Framing::Ping ping)
{
    const auto answer = [=, this] { SendBatch(connection, *Framing::WriteBatch(_now, {Framing::Pong{ping.Time}})); };
    if (PingDelay > 0)
        After(PingDelay, answer);
    else
        answer();
}

// Checks again at the new deadline instead of rescheduling for every message. A connection
// accepted at 0 is checked at 30, and if it was last heard at 12, again at 42.
void RealtimeServer::CloseWhenIdle(int connection)
{
    constexpr double longestIdle = 30;
    const auto found = _connections.find(connection);
    if (found == _connections.end())
        return;
    const auto deadline = found->second.HeardAt + longestIdle;
    if (deadline > _now)
        _scheduled.emplace(deadline, [this, connection] { CloseWhenIdle(connection); });
    else
        Close(connection);
}

// The pointer is valid until the connection is erased in `Step`. Silenced connections count as not
// open, which stops both sending and receiving.
RealtimeServer::Connection* RealtimeServer::FindOpen(int connection)
{
    const auto found = _connections.find(connection);
    const auto isOpen = found != _connections.end() && !found->second.IsClosed && !found->second.IsSilenced;
    return isOpen ? &found->second : nullptr;
}
