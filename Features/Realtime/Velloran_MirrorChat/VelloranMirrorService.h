#pragma once

#include <QStringList>
#include <vector>

/// Hears what the chat relay says, from `AddMeToList` on and for as long as it lives.
class IVLchatListener {
public:
    void AddMeToList();

    virtual void OnVlDisconnected() { }
    /// The player's id has gone to the relay.
    virtual void OnVlConnected() { }
    virtual void OnVlGetMessages(const QString& /*channelName*/, const QString& /*sender*/, const QString& /*message*/) { }
    virtual void OnVlPrivateMessage(const QString& /*sender*/, const QString& /*message*/, const QString& /*channelName*/, int /*type*/) { }
    /// One entry: all channels that are held now, joined by "ô", the newest last.
    virtual void OnVlSubscribed(const QStringList& /*channels*/) { }
    virtual void OnVlUnsubscribed(const QStringList& /*channels*/) { }
    /// 0 is offline, 2 online, and a number from 1000 on the page that the player is busy with.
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
