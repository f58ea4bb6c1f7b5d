#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"
#include "Platform/Realtime/VlmNetworkMessage.h"

/// The chat's end of the realtime connection.
class VelloranMirrorClientManager : public SceneObject, public Singleton<VelloranMirrorClientManager> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString connectionState MEMBER TEST_TEXT NOTIFY changed)

public:
    using SceneObject::SceneObject;

    /// Opens the connection. If it stands, but under another id, the player is made known anew.
    void JoinServer();
    /// Closes the connection, which matches use too.
    void LeaveServer();
    /// On this very connection the relay has been told who the player is. What he says before that is lost.
    static bool IsIntroduced() { return Exists() && instance()._isIntroduced; }

    // On this connection and every later one. Once a channel is held, a second `Subscribe` sends nothing.

    static void Subscribe(const QString& channel);
    static void Unsubscribe(const QString& channel);

    // At once: without a connection they are lost.

    void SendPublicMessage(const QString& message, const QString& channel) const;
    void SendPrivateMessage(const QString& message, const QString& recipient) const;
    void SendServerMessage(const QString& message, int type) const;

    // These wait for a connection.

    void SendPublicChatRoomSubscriptionToUpdateOnServer(const QString& fromWhere);
    /// Waits for a group too.
    void SendGroupsChatRoomSubscriptionToUpdateOnServer();
    void SendGroupMembersToUpdateOnServer(const QString& data);
    void SendStatusToServer(int status);
    void SendFriendListToServer(const QString& list);

    // From the owner of the connection.

    void OnClientConnected();
    void OnClientDisConnected();
    static void ProcessSystemMessage(const VlmNetworkMessage& message);

    /// The id that the relay was told last.
    QString playfabId = "";
    QString TEST_TEXT;

signals:
    void changed();

private:
    Routine Introduce();
    Routine SubscribeToGroup();
    void IntroduceAnew();
    void SendPlayfabIdToUpdateOnServer();
    void SendWhenConnected(const QString& message, int type);
    void ShowState(const QString& state);

    Routine _introduction;
    Routine _groupSubscription;
    bool _isIntroduced = false;
    QStringList _channels;
    // What was sent last; null before that.
    QString _friendList;
    QString _status;
};
