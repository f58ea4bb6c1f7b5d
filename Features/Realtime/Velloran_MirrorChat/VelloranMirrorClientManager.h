#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"
#include "Platform/Realtime/VlmNetworkMessage.h"

#include <map>

/// The chat client, which uses `VelloranMirror`'s connection. It reopens a lost connection, unless the application is paused or the device
/// has no internet connection. The player's id, status, friends and group are sent again over each new connection.
class VelloranMirrorClientManager : public SceneObject, public Singleton<VelloranMirrorClientManager> {
    Q_OBJECT
    QML_ELEMENT

public:
    /// Opens the connection if it is closed, and if the player's id and the server's address are known. If the connection is open and the
    /// player's id has changed, sends the new id.
    void JoinServer();
    /// Closes the connection, which is also used for online matches. Normally, it is reopened within a few seconds, unless the application
    /// is paused.
    void LeaveServer();
    /// Returns whether the player's id has been sent over the current connection. Chat messages that are sent before the id are lost.
    static bool IsIdentified() { return Exists() && instance()._isIdentified; }

    // Sent once, over the current connection

    void SendPublicMessage(const QString& message, const QString& channel) const;
    void SendPrivateMessage(const QString& message, const QString& recipient) const;
    void SendServerMessage(const QString& message, int type) const;

    // These calls apply to the current connection, if any, and to all later ones.

    static void Subscribe(const QString& channel);
    static void Unsubscribe(const QString& channel);
    void SendGroupMembersToUpdateOnServer(const QString& data);
    void SendStatusToServer(int status);
    void SendFriendListToServer(const QString& list);

    // Called by `VelloranMirror`, which owns the connection

    void OnClientConnected();
    void OnClientDisConnected();
    static void ProcessSystemMessage(const VlmNetworkMessage& message);

    /// The last player id that was sent to the server.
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
    /// Messages to send on each new connection, by type.
    std::map<int, QString> _lastingMessages;
    QStringList _channels;
    Routine _keepingOnline, _identifying;
};
