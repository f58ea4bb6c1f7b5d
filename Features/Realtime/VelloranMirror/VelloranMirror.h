#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Realtime/VelloranMirror/VlmRoom.h"
#include "Platform/Realtime/RealtimeClient.h"

#include <optional>

/// The client of the realtime server. It owns the connection, which is used for matches and for the chat. Received messages are processed
/// in `Update`. Connection and room events are passed to the systems as entities that exist for one frame.
class VelloranMirror : public SceneObject, public Singleton<VelloranMirror> {
    Q_OBJECT
    QML_ELEMENT

public:
    struct Settings {
        /// The game's variant and the table's mode, not the version of the application. Normally, only players with the same value are
        /// matched.
        QString AppVersion;
        QString Server;
        TransportType activeTransport;
    };

    /// The timeout in seconds for the server's responses during a search for an opponent, and for its confirmation that the player has
    /// left a room.
    static constexpr float AnswerTime = 15;
    static constexpr const QString& staticGame = GameModes::staticGame;
    /// Placeholder data for a player whose profile isn't loaded yet, and for an opponent who isn't known yet.
    static inline const QString DefaultIdentity = "0\u06510-0-0-0-0-sample-Bronze-5-bot";

    explicit VelloranMirror(QQuickItem* parent = nullptr);

    // The connection

    static void SetUniqueId(const QString& id);
    static const QString& GetSelfUniqueId() { return instance().MyUniqueId; }
    static bool HasUniqueId() { return Exists() && instance()._hasUniqueId; }
    static void SendUniqueId();
    /// Returns whether the player has an id. If not, a message asks them to wait.
    static bool HasUniqueIdOrSayWhy();

    /// Connects to the server if the player already has an id. Creates `OnConnectedToMaster` when the server has confirmed the connection,
    /// or at once if it has already done so.
    static void ConnectToTheMaster();
    /// Opens the connection with the current settings, unless it is already open or being opened.
    static void StartClient();
    static void StopClient();
    /// Returns whether the connection is open or being opened.
    static bool IsConnected();
    /// Returns whether the connection is open, so that messages can be sent.
    static bool IsEstablished();
    /// Returns the average round-trip time in milliseconds, or 0 if it isn't known.
    static int Ping();
    /// Returns the `Clock` time at which the latest answered ping was sent. Because messages arrive in order, no message that the server
    /// sent before this time can still arrive. Pings are sent every second.
    static double ReceivedUpTo() { return instance()._client.ReceivedUpTo(); }

    // Rooms

    static void CreateRoom(const RoomOptions& options = {});
    static void JoinRoom(const QString& roomName, const QString& gameVariant);
    static void JoinRandomRoom(QVariantHash expectedCustomProperties = {}, const RoomOptions& options = {});
    /// Asks the server to remove the player from the room. The client leaves the room within a second, even without a confirmation. Until
    /// then, it still processes the room's messages, except `OnPlayerLeftRoom` and "FinalScore".
    static void LeaveRoom();
    /// Leaves the room and logs `fromWhere`, or does nothing if the player isn't in a room. Despite the function's name, the connection
    /// normally stays open. The connection is only closed if the server doesn't confirm within `AnswerTime` that the player has left.
    static void Disconnect(const QString& fromWhere);
    /// Leaves the room at once, and ignores all further messages from it.
    static void AbandonRoom();

    static bool InRoom() { return Exists() && instance()._currentRoom; }
    /// Returns the current room. Outside a room, logs an error and returns null.
    static VlmRoom* CurrentRoom();
    static void SetCurrentRoom(std::optional<VlmRoom> room) { instance()._currentRoom = std::move(room); }

    // The local player

    /// Returns the local player, or null if unknown, for example because the server's list of players in the room doesn't include them.
    static VlmPlayer* LocalPlayer() { return Exists() && instance()._localPlayer ? &*instance()._localPlayer : nullptr; }
    static void SetLocalPlayerFromExternalSource(std::optional<VlmPlayer> player) { instance()._localPlayer = std::move(player); }
    static void ConstructTheLocalPlayer();
    /// Sends the player's properties to the server as soon as there is a connection. Until then, newer properties replace older ones.
    static void SendPlayerProperties(const QString& properties) { instance()._unsentPlayerProperties = properties; }
    /// Returns the player's public data in the format of `Opponent::Identity`, or `DefaultIdentity` if the profile isn't loaded yet.
    static QString GetMetaData();
    static QString GetCosmeticCardData();

    // Messages. Without a connection, outgoing messages are dropped.

    static void Send(const VlmNetworkMessage& message);
    static void SendInRoomMessage(const QString& message);
    /// Sends the message, except in a match against the computer.
    static void SendMessageToTheServer(const VlmNetworkMessage& message);
    void Dispatch(const VlmNetworkMessage& message);

    Settings AppSettings;
    /// The average ping in milliseconds, or 0 if it isn't known.
    double AveragePing = 0;
    QString MyUniqueId;

protected:
    void Start() override;
    void Update() override;

private:
    static void Request(int keyCode, const QString& content, const QString& content2 = "Request");

    void OnTransportConnected();
    void OnTransportDisconnected();
    Routine WaitUntilRoomIsLeft();
    void ForgetRoom();

    void UpdateRoomFrom(const VlmNetworkMessage& message);
    void OnGreeting();
    void OnRoomEntered();
    void OnRoomPropertiesChanged(const QString& pairs);

    std::optional<VlmRoom> _currentRoom;
    std::optional<VlmPlayer> _localPlayer;
    bool _hasUniqueId = false;

    RealtimeClient _client;
    TransportType _transport = TransportType::Tcp;
    bool _isGreeted = false;
    /// True while the server's confirmation of `LeaveRoom` is pending.
    bool _isLeaving = false;
    std::optional<QString> _unsentPlayerProperties;
    Routine _leaving;
};
