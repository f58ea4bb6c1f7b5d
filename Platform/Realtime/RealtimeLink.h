#pragma once

#include <functional>
#include <memory>
#include <QByteArray>
#include <QString>

/// One connection that carries batches, whole and in order. It is heard from the event loop, and must not be
/// destroyed inside the callbacks of any link. Destroying it closes it.
class RealtimeLink {
public:
    virtual ~RealtimeLink() = default;

    virtual void Send(const QByteArray& batch) = 0;

    // Only of links that a listener has taken in.

    /// What was sent last still waits for the network to take it.
    virtual bool HasUnsentData() const { return false; }
    /// What a preferred link has sent is read before that of all others.
    virtual void SetPreferred(bool /*isPreferred*/) { }
    /// Leaves unread what it sends from now on.
    virtual void StopReading() { }

    /// Only of a link that this side has opened.
    std::function<void()> OnOpened = [] { };
    std::function<void(QByteArrayView batch)> OnBatch = [](QByteArrayView) { };
    /// It could not be opened, was closed by the other side, or broke.
    std::function<void()> OnClosed = [] { };
};

/// Takes links in.
class RealtimeListener {
public:
    using Accept = std::function<void(std::unique_ptr<RealtimeLink>)>;

    virtual ~RealtimeListener() = default;

    /// 0 if it could not listen.
    virtual quint16 Port() const = 0;
};

// Port 0 listens on a free one.

namespace TcpTransport {
std::unique_ptr<RealtimeLink> Open(const QString& address, quint16 port);
std::unique_ptr<RealtimeListener> Listen(const QString& address, quint16 port, RealtimeListener::Accept accept);
} // namespace TcpTransport

namespace UdpTransport {
std::unique_ptr<RealtimeLink> Open(const QString& address, quint16 port);
std::unique_ptr<RealtimeListener> Listen(const QString& address, quint16 port, RealtimeListener::Accept accept);
} // namespace UdpTransport
