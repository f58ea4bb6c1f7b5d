/*
 * Runs the connection to the room server and the player's way into and out of rooms. `StartClient`
 * opens the transport, the server then sends its greeting, and only after that do the systems get
 * `OnConnectedToMaster`. `Update` polls the transport, whose callbacks lead to `Dispatch` and the
 * two transport handlers. `_isGreeted` and `_isLeaving` record how far the connection and a
 * departure have got, and a lost connection resets both. Outgoing messages go through `Send`,
 * which doesn't queue or repeat them.
 */
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"

#include "Engine/Clock.h"
#include "Engine/Configuration.h"
#include "Engine/Preferences.h"
#include "Features/Bots/OpponentMetaDataFeature/Components.h"
#include "Features/Chat/PhotonChatFeature/Components.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Friends/PlayfabGroupsFeature/Components.h"
#include "Features/Online/PhotonCallBacksFeature/Components.h"
#include "Features/Online/TransferToMirrorFeature/Components.h"
#include "Features/Realtime/Velloran_MirrorChat/VelloranMirrorClientManager.h"
#include "Platform/Chance.h"

#include <cmath>

VelloranMirror::VelloranMirror(QQuickItem* parent) : SceneObject(parent)
{
    // A temporary id from "UID0" to "UID99". It doesn't set `_hasUniqueId`, so
    // `ConnectToTheMaster` refuses to connect until `SetUniqueId` has been called.
    MyUniqueId = "UID" + QString::number(Chance::Generator().bounded(100));
    _client.OnConnected = [this] { OnTransportConnected(); };
    _client.OnDisconnected = [this] { OnTransportDisconnected(); };
    _client.OnMessage = [this](const VlmNetworkMessage& message) { Dispatch(message); };
}

void VelloranMirror::Start()
{
    // A player that was built or set before `Start` is kept.
    if (!_localPlayer)
        ConstructTheLocalPlayer();
    Listen<Added<MatchMakingInterrupted>>(core, StopClient);
}

void VelloranMirror::Update()
{
    _client.Poll(Clock::Now());
    if (!_client.IsConnected() || !_unsentPlayerProperties)
        return;
    // The exchange empties the optional, so each set of properties is sent once and not again in
    // the next frame.
    const auto properties = *std::exchange(_unsentPlayerProperties, {});
    Request(VlmKeyCodes::UpdatePlayerProperties, properties);
}

// The connection

void VelloranMirror::SetUniqueId(const QString& id)
{
    auto& self = instance();
    self._hasUniqueId = true;
    self.MyUniqueId = id;
    if (self._localPlayer)
        self._localPlayer->uniqueId = id;
}

void VelloranMirror::SendUniqueId()
{
    // The id isn't an argument here, because `Request` puts `MyUniqueId` into each message.
    Request(VlmKeyCodes::UniqueId, staticGame);
}

bool VelloranMirror::HasUniqueIdOrSayWhy()
{
    if (!HasUniqueId())
        Say({"خطا: 057, شکیبا باشید...", "Error: 057, please wait...", "خطا: 057"}, {.Seconds = 5, .Color = Qt::red});
    return HasUniqueId();
}

void VelloranMirror::ConnectToTheMaster()
{
    ConstructTheLocalPlayer();
    // Happens before the check of the id, so the previous opponent's data is gone even if no
    // connection is started.
    core.Replace<OpponentMetaData>(DefaultIdentity).Remove<OpponentTeamName>();
    if (!HasUniqueIdOrSayWhy())
        return;
    // An open transport isn't enough, as the greeting may still be on its way. In that case
    // `StartClient` changes nothing, and `OnGreeting` creates the event later.
    const auto isAlreadyConnected = IsEstablished() && instance()._isGreeted;
    if (isAlreadyConnected)
        core.Create<OnConnectedToMaster>();
    else
        StartClient();
}

static int PortOfServer(TransportType transport)
{
    // Used until the `TransferToMirror` component, which holds the ports, exists.
    constexpr int unknownPort = 0;
    const auto* server = core.Find<TransferToMirror>();
    if (!server)
        return unknownPort;
    return transport == TransportType::Udp ? server->udpPort : server->tcpPort;
}

void VelloranMirror::StartClient()
{
    auto& self = instance();
    auto address = self.AppSettings.Server;
    auto transport = self.AppSettings.activeTransport;
    const auto usesDebugServer = GameController::instance().IsDebugMode && Configuration::IsOn("Debug/UseLocalhostInstead");
    if (usesDebugServer) {
        address = Configuration::Text("Debug/LocalHostString");
        transport = Configuration::Text("Debug/LocalHostTransportType") == "Udp" ? TransportType::Udp : TransportType::Tcp;
    }
    // With another value, the transport of the last start is kept, which is TCP at first.
    const auto isKnownTransport = transport == TransportType::Tcp || transport == TransportType::Udp;
    if (isKnownTransport)
        self._transport = transport;
    self._client.Start(self._transport, address, static_cast<quint16>(PortOfServer(self._transport)));
}

void VelloranMirror::StopClient()
{
    instance()._client.Stop();
}

bool VelloranMirror::IsConnected()
{
    return Exists() && instance()._client.IsActive();
}

bool VelloranMirror::IsEstablished()
{
    return Exists() && instance()._client.IsConnected();
}

int VelloranMirror::Ping()
{
    if (!IsConnected())
        return 0;
    // The round-trip time is in seconds: 0.0426 becomes 42.6 and is rounded to 43.
    const auto milliseconds = instance()._client.RoundTripTime() * 1000;
    return static_cast<int>(std::nearbyint(milliseconds));
}

void VelloranMirror::OnTransportConnected()
{
    // `OnTransportDisconnected` reads this mark to tell a lost connection from one that was never
    // open.
    core.Set<PhotonChatConnected>();
    VelloranMirrorClientManager::instance().OnClientConnected();
}

void VelloranMirror::OnTransportDisconnected()
{
    // Both flags are reset even if the connection was never open. Clearing `_isLeaving` also ends
    // the waits in `WaitUntilRoomIsLeft`, since no confirmation can come any more.
    _isGreeted = false;
    _isLeaving = false;
    const auto wasConnected = core.Is<PhotonChatConnected>();
    if (!wasConnected)
        return;
    core.Set<PhotonChatConnected>(false);
    // Creates `OnLeftRoom` even if the player wasn't in a room; its properties are then empty.
    ForgetRoom();
    core.Create<OnDisconnectedFromMaster>();
    VelloranMirrorClientManager::instance().OnClientDisConnected();
}

// Rooms

void VelloranMirror::CreateRoom(const RoomOptions& options)
{
    // Entering a room replaces the local player with the room's record of them, or clears it if
    // they aren't listed. It is therefore built anew before each request for a room.
    ConstructTheLocalPlayer();
    Request(VlmKeyCodes::CreateRoom, options.GetRawString(), Preferences::Text("LastOpponentPlayfabId", ""));
}

void VelloranMirror::JoinRoom(const QString& roomName, const QString& gameVariant)
{
    ConstructTheLocalPlayer();
    // The server gets one string: room "abc" and variant "x" become "abc_x".
    Request(VlmKeyCodes::JoinRoom, roomName + "_" + gameVariant);
}

void VelloranMirror::JoinRandomRoom(QVariantHash expectedCustomProperties, const RoomOptions& options)
{
    ConstructTheLocalPlayer();
    // Keeps the expected properties from being empty. A "test" value from the caller is left as it
    // is.
    if (!expectedCustomProperties.contains("test"))
        expectedCustomProperties["test"] = "test";
    Request(VlmKeyCodes::JoinRandomRoom, options.GetRawString(), VlmProperties::Write(expectedCustomProperties));
}

void VelloranMirror::LeaveRoom()
{
    Request(VlmKeyCodes::LeaveRoom, "");
    auto& self = instance();
    // Without an open connection there is no confirmation to wait for. The flag must be set before
    // the routine starts, because both of its waits end as soon as the flag is false.
    self._isLeaving = IsEstablished();
    self._leaving = self.WaitUntilRoomIsLeft();
}

/// Waits for the server to confirm that the player has left the room. The connection may be down, so the wait is limited:
///
/// - After a second, the client leaves the room without the confirmation.
/// - After `AnswerTime`, the client closes the connection. The server then removes the player from the room, and the player can enter
///   another one.
Routine VelloranMirror::WaitUntilRoomIsLeft()
{
    // Both limits count from the request, not from each other. For a request at 100, the client
    // leaves the room at 101 and closes the connection at 115.
    const auto requestedAt = Clock::Now();
    const auto timeToLeaveUnconfirmed = requestedAt + 1;
    const auto timeToDisconnect = requestedAt + AnswerTime;
    co_await Until([=, this] { return !_isLeaving || Clock::Now() >= timeToLeaveUnconfirmed; });
    const auto mustLeaveUnconfirmed = _isLeaving && InRoom();
    // `_isLeaving` stays true, so `Dispatch` keeps dropping late messages from the old room until
    // the confirmation arrives.
    if (mustLeaveUnconfirmed)
        ForgetRoom();
    co_await Until([=, this] { return !_isLeaving || Clock::Now() >= timeToDisconnect; });
    const auto hasServerNeverAnswered = _isLeaving;
    if (hasServerNeverAnswered)
        StopClient();
}

void VelloranMirror::ForgetRoom()
{
    // The event carries a copy of the properties, so that systems can still read them when the
    // room is gone.
    const auto lastProperties = _currentRoom ? _currentRoom->customProperties : QVariantHash();
    core.Create<OnLeftRoom>(lastProperties);
    _currentRoom.reset();
}

void VelloranMirror::AbandonRoom()
{
    if (!InRoom())
        return;
    LeaveRoom();
    // With `_isLeaving` set and no room, `IsTooLate` rejects the room's remaining messages except
    // the confirmation. The routine then finds no room and doesn't create a second `OnLeftRoom`.
    instance().ForgetRoom();
}

void VelloranMirror::Disconnect(const QString& fromWhere)
{
    if (!InRoom())
        return;
    DebugService::LogError("DC from: " + fromWhere);
    LeaveRoom();
}

VlmRoom* VelloranMirror::CurrentRoom()
{
    // Points into the optional, so the pointer is invalid once the room is left or replaced. Fetch
    // it again instead of storing it.
    if (InRoom())
        return &*instance()._currentRoom;
    DebugService::LogError("currentRoom==null");
    return nullptr;
}

// Messages

void VelloranMirror::Send(const VlmNetworkMessage& message)
{
    const auto isSent = instance()._client.Send(message);
    // The message is lost at this point: callers aren't told, and nothing sends it again.
    if (!isSent)
        DebugService::LogError(QString("message %1 was not sent").arg(message.keyCode));
}

void VelloranMirror::Request(int keyCode, const QString& content, const QString& content2)
{
    // The values are matched to the message's fields by position. Requests are marked "Global",
    // whereas `SendInRoomMessage` marks its messages "InRoom".
    Send({content, content2, instance().MyUniqueId, "Global", keyCode});
}

void VelloranMirror::SendInRoomMessage(const QString& message)
{
    Send({message, "Request", instance().MyUniqueId, "InRoom", VlmKeyCodes::InRoomMessage});
}

void VelloranMirror::SendMessageToTheServer(const VlmNetworkMessage& message)
{
    if (!GameModes::IsOfflineOrBot())
        Send(message);
}
