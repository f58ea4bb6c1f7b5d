/*
 * Carries batches as reliable ENet packets over UDP, for both clients and the server. A `UdpHost`
 * owns the socket and passes each ENet event to the link stored in the peer's `data`, or announces
 * a new peer to the listener. A client's host has one link, while all accepted links share the
 * listener's host. The links own the host jointly, so it lives until the last of them is gone.
 */
#include "Platform/Realtime/Framing.h"
#include "Platform/Realtime/RealtimeLink.h"

#include <enet/enet.h>
#include <QHostInfo>
#include <QSocketNotifier>
#include <QTimer>

namespace {

constexpr int channels = 1;

/// One UDP socket and the links that share it.
class UdpHost : public QObject {
public:
    /// If `address` is null, the host accepts no connections and can only open its own.
    UdpHost(const ENetAddress* address, std::size_t mostPeers)
    {
        [[maybe_unused]] static const int initialization = enet_initialize();
        constexpr int unlimitedBandwidth = 0, resendMilliseconds = 50, mostWaitingBatches = 8;
        EnetHost = enet_host_create(address, mostPeers, channels, unlimitedBandwidth, unlimitedBandwidth);
        if (!EnetHost)
            return;
        EnetHost->maximumPacketSize = Framing::longestBatch;
        // Limits the memory that one peer can occupy with undelivered data to 8 of the longest
        // batches.
        EnetHost->maximumWaitingData = mostWaitingBatches * Framing::longestBatch;
        _arrivals = std::make_unique<QSocketNotifier>(EnetHost->socket, QSocketNotifier::Read);
        connect(_arrivals.get(), &QSocketNotifier::activated, this, &UdpHost::HandleEvents);
        // ENet resends lost packets and notices dead peers only while it is being serviced, so
        // this must also happen when nothing arrives.
        connect(&_resendTimer, &QTimer::timeout, this, &UdpHost::HandleEvents);
        _resendTimer.start(resendMilliseconds);
    }

    ~UdpHost() override
    {
        // Destroying the host closes its socket, so the notifier that watches it must go first.
        _arrivals.reset();
        enet_host_destroy(EnetHost);
    }

    /// Null if the socket couldn't be opened.
    ENetHost* EnetHost = nullptr;
    std::function<void(ENetPeer*)> OnNewPeer;

private:
    void HandleEvents();

    std::unique_ptr<QSocketNotifier> _arrivals;
    QTimer _resendTimer;
};

class UdpLink : public RealtimeLink {
public:
    explicit UdpLink(std::shared_ptr<UdpHost> host) : _host(std::move(host)) { }

    ~UdpLink() override
    {
        if (!_peer)
            return;
        // ENet keeps the peer's memory for later connections, so it must not go on pointing to
        // this link.
        _peer->data = nullptr;
        enet_peer_disconnect_now(_peer, 0);
    }

    void Attach(ENetPeer* peer)
    {
        _peer = peer;
        _peer->data = this;
    }

    void ConnectTo(const QList<QHostAddress>& addresses, quint16 port)
    {
        const auto isIPv4 = [](const QHostAddress& address) { return address.protocol() == QAbstractSocket::IPv4Protocol; };
        const auto address = std::ranges::find_if(addresses, isIPv4);
        // Without a socket or an IPv4 address, which includes a failed lookup with no addresses,
        // the link reports that it is closed.
        if (!_host->EnetHost || address == addresses.end())
            return OnClosed();
        const ENetAddress target{ENET_HOST_TO_NET_32(address->toIPv4Address()), port};
        Attach(enet_host_connect(_host->EnetHost, &target, channels, 0));
        enet_host_flush(_host->EnetHost);
    }

    void Send(const QByteArray& batch) override
    {
        if (!_peer)
            return;
        auto* packet = enet_packet_create(batch.constData(), batch.size(), ENET_PACKET_FLAG_RELIABLE);
        // ENet owns the packet once it is queued. If queuing fails, for example because the peer
        // isn't connected, the packet still belongs to this method.
        if (enet_peer_send(_peer, 0, packet) < 0)
            enet_packet_destroy(packet);
        // Sends the packet now. Otherwise it would wait for the next `HandleEvents`, up to 50
        // milliseconds later.
        enet_host_flush(_host->EnetHost);
    }

    bool HasUnsentData() const override { return _peer && !enet_list_empty(&_peer->outgoingCommands); }

    void Handle(const ENetEvent& event)
    {
        if (event.type == ENET_EVENT_TYPE_CONNECT) {
            OnOpened();
        } else if (event.type == ENET_EVENT_TYPE_RECEIVE) {
            OnBatch({event.packet->data, static_cast<qsizetype>(event.packet->dataLength)});
        } else {
            // Separate the link from the peer before `OnClosed`, so that neither `Send` nor the
            // destructor uses a peer that ENet may give to another connection.
            _peer->data = nullptr;
            _peer = nullptr;
            OnClosed();
        }
    }

private:
    std::shared_ptr<UdpHost> _host;
    ENetPeer* _peer = nullptr;
};

// Handles everything that is waiting, without blocking. A client's link is attached before its
// connection succeeds, so it receives the connect event itself. On the server, a connecting peer
// has no link yet and goes to `OnNewPeer`. Other events without a link are dropped.
void UdpHost::HandleEvents()
{
    ENetEvent event;
    while (enet_host_service(EnetHost, &event, 0) > 0) {
        if (auto* link = static_cast<UdpLink*>(event.peer->data))
            link->Handle(event);
        else if (event.type == ENET_EVENT_TYPE_CONNECT && OnNewPeer)
            OnNewPeer(event.peer);
        // Received data is valid only until here. Other events have a null packet, which ENet
        // ignores.
        enet_packet_destroy(event.packet);
    }
}

class UdpListener : public RealtimeListener {
public:
    UdpListener(const QString& address, quint16 port, Accept accept)
    {
        bool isIPv4 = false;
        const auto number = QHostAddress(address).toIPv4Address(&isIPv4);
        // Anything that isn't an IPv4 address, such as a host name, makes the server listen on the
        // loopback interface only.
        const ENetAddress local{ENET_HOST_TO_NET_32(isIPv4 ? number : INADDR_LOOPBACK), port};
        _host = std::make_shared<UdpHost>(&local, mostLinks);
        _host->OnNewPeer = [this, accept = std::move(accept)](ENetPeer* peer) {
            auto link = std::make_unique<UdpLink>(_host);
            link->Attach(peer);
            accept(std::move(link));
        };
    }

    // The callback uses this listener, but links that are still open can keep the host alive for
    // longer.
    ~UdpListener() override { _host->OnNewPeer = {}; }

    quint16 Port() const override { return _host->EnetHost ? _host->EnetHost->address.port : 0; }

private:
    static constexpr std::size_t mostLinks = 2048;

    std::shared_ptr<UdpHost> _host;
};

} // namespace

std::unique_ptr<RealtimeLink> UdpTransport::Open(const QString& address, quint16 port)
{
    constexpr ENetAddress* withoutListening = nullptr;
    const auto host = std::make_shared<UdpHost>(withoutListening, 1);
    auto link = std::make_unique<UdpLink>(host);
    // Holding a plain pointer to the link works because both calls below are bound to the host.
    // After this function returns, the link is the host's only owner, so destroying the link also
    // cancels them.
    const auto connect = [link = link.get(), port](const QList<QHostAddress>& addresses) { link->ConnectTo(addresses, port); };
    const QHostAddress numericAddress(address);
    if (!numericAddress.isNull())
        QMetaObject::invokeMethod(host.get(), [=] { connect({numericAddress}); }, Qt::QueuedConnection);
    else
        QHostInfo::lookupHost(address, host.get(), [=](const QHostInfo& found) { connect(found.addresses()); });
    return link;
}

std::unique_ptr<RealtimeListener> UdpTransport::Listen(const QString& address, quint16 port, RealtimeListener::Accept accept)
{
    return std::make_unique<UdpListener>(address, port, std::move(accept));
}
