#pragma once

#include <QStringList>
#include <vector>

/// Receives chat events after `AddMeToList` has been called, until the listener is destroyed.
class IVLchatListener {
public:
    void AddMeToList();

    virtual void OnVlDisconnected() { }
    /// Called for each new connection, after the player's id has been sent to the server.
    virtual void OnVlConnected() { }
    virtual void OnVlGetMessages(const QString& /*channelName*/, const QString& /*sender*/, const QString& /*message*/) { }
    virtual void OnVlPrivateMessage(const QString& /*sender*/, const QString& /*message*/, const QString& /*channelName*/, int /*type*/) { }
    /// The list contains a single string: the names of all current channels, joined by "ô", the newest last.
    virtual void OnVlSubscribed(const QStringList& /*channels*/) { }
    virtual void OnVlUnsubscribed(const QStringList& /*channels*/) { }
    /// The status is 0 for offline and 2 for online. Numbers from 1000 upwards are values of `GamePagesToBrows`, the user's activity.
    virtual void OnVlStatusUpdate(const QString& /*user*/, int /*status*/) { }
    virtual void OnVlUserSubscribed(const QString& /*channel*/, const QString& /*user*/) { }
    virtual void OnVlUserUnsubscribed(const QString& /*channel*/, const QString& /*user*/) { }

protected:
    ~IVLchatListener();
};

namespace VelloranMirrorService {

inline std::vector<IVLchatListener*> _chatListeners;

QString PublicRoomChannel();
QString GroupRoomChannel(const QString& groupName);

} // namespace VelloranMirrorService
