#pragma once

#include <functional>
#include <memory>
#include <QByteArray>
#include <QString>

/// A connection that delivers batches of messages completely and in order. Its callbacks are called from the event loop or during `Send`.
/// Destroying a link closes the connection, but must not happen inside a callback of any link.
class RealtimeLink {
public:
    virtual ~RealtimeLink() = default;

    virtual void Send(const QByteArray& batch) = 0;

    // These functions are only for links that a listener has accepted. UDP links ignore `SetPreferred` and `StopReading`.

    /// Returns whether some of the sent data is still waiting to be passed to the network.
    virtual bool HasUnsentData() const { return false; }
    /// Sets whether data from this link is read before data from links that aren't preferred.
    virtual void SetPreferred(bool /*isPreferred*/) { }
    virtual void StopReading() { }

    /// Only called for a link that this side has opened.
    std::function<void()> OnOpened = [] { };
    std::function<void(QByteArrayView batch)> OnBatch = [](QByteArrayView) { };
    /// Called when the link couldn't be opened, was closed by the other side, or broke.
    std::function<void()> OnClosed = [] { };
};

class RealtimeListener {
public:
    using Accept = std::function<void(std::unique_ptr<RealtimeLink>)>;

    virtual ~RealtimeListener() = default;

    /// Returns the port, or 0 if listening failed.
    virtual quint16 Port() const = 0;
};

// `Listen` uses any free port if `port` is 0.

namespace TcpTransport {
std::unique_ptr<RealtimeLink> Open(const QString& address, quint16 port);
std::unique_ptr<RealtimeListener> Listen(const QString& address, quint16 port, RealtimeListener::Accept accept);
} // namespace TcpTransport

namespace UdpTransport {
std::unique_ptr<RealtimeLink> Open(const QString& address, quint16 port);
std::unique_ptr<RealtimeListener> Listen(const QString& address, quint16 port, RealtimeListener::Accept accept);
} // namespace UdpTransport
