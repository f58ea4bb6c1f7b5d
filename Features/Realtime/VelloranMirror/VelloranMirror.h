#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Realtime/VelloranMirror/VlmRoom.h"
#include "Platform/Realtime/RealtimeClient.h"

#include <optional>

/// The client of the realtime room server, and the owner of the one connection, which the chat shares. What the server
/// says becomes entities of one frame in this object's `Update`, never inside the run of the systems.
class VelloranMirror : public SceneObject, public Singleton<VelloranMirror> {
    Q_OBJECT
    QML_ELEMENT

public:
    struct Settings {
        /// What matchmaking tells apart: the variant of the game and the mode of the table.
        QString AppVersion;
        QString Server;
        TransportType activeTransport;
    };

    /// Seconds that the server has for each step of a search.
    static constexpr float AnswerTime = 15;
    static constexpr const QString& staticGame = GameModes::staticGame;
    /// Stands for a player without a profile, and for the opponent as long as there is none.
    static inline const QString DefaultIdentity = "0\u06510-0-0-0-0-sample-Bronze-5-bot";

    explicit VelloranMirror(QQuickItem* parent = nullptr);

    // The connection

    static void SetUniqueId(const QString& id);
    static const QString& GetSelfUniqueId() { return instance().MyUniqueId; }
    static bool HasUniqueId() { return Exists() && instance()._hasUniqueId; }
    static void SendUniqueId();
    /// Returns whether the player has an id. If not, a message asks them to wait.
    static bool HasUniqueIdOrSayWhy();

    /// `OnConnectedToMaster` comes at once if the connection stands, else when the server greets.
    static void ConnectToTheMaster();
    /// Opens the connection with the current settings, unless it is open or on its way.
    static void StartClient();
    static void StopClient();
    /// Connecting or connected.
    static bool IsConnected();
    /// Messages can be sent.
    static bool IsEstablished();
    /// Round-trip time in milliseconds, 0 without a connection.
    static int Ping();
    /// All that the server had said by this time of the `Clock` has been heard. It grows about once a second.
    static double ReceivedUpTo() { return instance()._client.ReceivedUpTo(); }

    // Rooms

    static void CreateRoom(const RoomOptions& options = {});
    static void JoinRoom(const QString& roomName, const QString& gameVariant);
    static void JoinRandomRoom(QVariantHash expectedCustomProperties = {}, const RoomOptions& options = {});
    /// Asks the server to let the player out, which takes a second at most. Until then a result of the match still counts, but no
    /// longer that the opponent leaves too.
    static void LeaveRoom();
    /// Leaves the room, if there is one; the connection stays.
    static void Disconnect(const QString& fromWhere);
    /// Leaves the room at once: nothing that happens there counts any more.
    static void AbandonRoom();

    static bool InRoom() { return Exists() && instance()._currentRoom; }
    /// Null outside a room, which the log notes.
    static VlmRoom* CurrentRoom();
    static void SetCurrentRoom(std::optional<VlmRoom> room) { instance()._currentRoom = std::move(room); }

    // The local player

    /// Null if the room that was joined does not list it.
    static VlmPlayer* LocalPlayer() { return Exists() && instance()._localPlayer ? &*instance()._localPlayer : nullptr; }
    static void SetLocalPlayerFromExternalSource(std::optional<VlmPlayer> player) { instance()._localPlayer = std::move(player); }
    static void ConstructTheLocalPlayer();
    /// Tells the server the player's properties, once there is a connection: only the newest wait for it.
    static void SendPlayerProperties(const QString& properties) { instance()._unsentPlayerProperties = properties; }
    /// Who the player is, as an `Opponent::Identity` writes it.
    static QString GetMetaData();
    static QString GetCosmeticCardData();

    // Messages. Without a connection they are dropped.

    static void Send(const VlmNetworkMessage& message);
    static void SendInRoomMessage(const QString& message);
    /// Sends nothing in a match that this device decides.
    static void SendMessageToTheServer(const VlmNetworkMessage& message);
    /// Takes a message of the server.
    void Dispatch(const VlmNetworkMessage& message);

    Settings AppSettings;
    /// In milliseconds; 0 until it has been measured.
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
    /// The server has not confirmed it yet.
    bool _isLeaving = false;
    std::optional<QString> _unsentPlayerProperties;
    Routine _leaving;
};
