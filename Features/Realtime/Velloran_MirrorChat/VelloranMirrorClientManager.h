#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"
#include "Platform/Realtime/VlmNetworkMessage.h"

#include <map>

/// The chat's end of the realtime connection. It keeps the player online: whenever the game is in sight and there is
/// internet, the connection is up, and every new one hears again who he is, what he does and whose friend he is.
class VelloranMirrorClientManager : public SceneObject, public Singleton<VelloranMirrorClientManager> {
    Q_OBJECT
    QML_ELEMENT

public:
    /// Opens the connection. If it stands, but under another id, the player is made known anew.
    void JoinServer();
    /// Closes the connection, which matches use too, for some seconds.
    void LeaveServer();
    /// On this very connection the relay has been told who the player is. What he says before that is lost.
    static bool IsIdentified() { return Exists() && instance()._isIdentified; }

    // At once

    void SendPublicMessage(const QString& message, const QString& channel) const;
    void SendPrivateMessage(const QString& message, const QString& recipient) const;
    void SendServerMessage(const QString& message, int type) const;

    // On this connection and every later one

    static void Subscribe(const QString& channel);
    static void Unsubscribe(const QString& channel);
    void SendGroupMembersToUpdateOnServer(const QString& data);
    void SendStatusToServer(int status);
    void SendFriendListToServer(const QString& list);

    // From the owner of the connection

    void OnClientConnected();
    void OnClientDisConnected();
    static void ProcessSystemMessage(const VlmNetworkMessage& message);

    /// The id that the relay was told last.
    QString playfabId = "";

protected:
    void Start() override;
    void OnApplicationPause(bool isPaused) override;

private:
    Routine KeepOnline();
    Routine IdentifyAndSubscribe();
    void SendIdentity();
    void SendOnEveryConnection(int type, const QString& message);

    bool _isPaused = false;
    bool _isIdentified = false;
    /// The newest message of each type.
    std::map<int, QString> _lastingMessages;
    QStringList _channels;
    Routine _keepingOnline, _identifying;
};
