#pragma once

#include "Engine/SceneObject.h"
#include "Features/Chat/PhotonChatFeature/Outbox.h"
#include "Features/Chat/PhotonChatFeature/RelayEvents.h"
#include "Features/Realtime/Velloran_MirrorChat/VelloranMirrorClientManager.h"
#include "Features/Realtime/Velloran_MirrorChat/VelloranMirrorService.h"

/// Sends the player's chat messages to the chat relay. Turns received messages into the events of `RelayEvents.h`, or runs them if they
/// are commands (see `ChatCommands`). The player's own messages appear when the relay echoes them back.
class PhotonChatService : public SceneObject, public Singleton<PhotonChatService>, public IVLchatListener {
    Q_OBJECT
    QML_ELEMENT

public:
    static bool IsConnected() { return core.Is<PhotonChatConnected>(); }
    /// Connects at once, instead of waiting a few seconds for the next automatic attempt.
    static void Connect();

    // The player receives the public room's messages from `EnterPublicRoom` until `LeavePublicRoom`, even after a reconnection.
    static void EnterPublicRoom();
    static void LeavePublicRoom();
    static bool IsInPublicRoom();

    // While there is no connection, all messages except paid ones wait in the `Outbox`. It also resends messages that may have been lost
    // with the previous connection.

    static void SendPublicMessage(const QString& message);
    /// Sends a message that costs gems. `onDelivered` runs once the message is confirmed. If it isn't confirmed, the gems are refunded.
    static void SendPublicMessageForGems(const QString& message, int price, std::function<void()> onDelivered);
    static void SendPublicMessage_Groups(const QString& message);
    /// Makes every client in the group's room check with PlayFab whether its player still belongs to the group.
    static void TellGroupOfRemoval();
    /// Sends a chat message or one of the `ChatCommands`, followed by the player's own id. `onDelivered` runs once the relay has forwarded
    /// it to the recipient.
    static void SendMessageToUser(const QString& userPlayfabId, const QString& msg, std::function<void()> onDelivered = {});
    /// Resends the unacknowledged messages to `player`, who is online now. Commands that are older than a minute are dropped instead.
    static void ResendTo(const QString& player) { instance()._outbox.ResendTo(player); }

    static bool IsBlocked(const QString& playerId);
    static bool IsChatBot(const QString& playerId);

    void OnVlConnected() override;
    void OnVlDisconnected() override;
    void OnVlGetMessages(const QString& channelName, const QString& sender, const QString& message) override;
    void OnVlPrivateMessage(const QString& sender, const QString& message, const QString& channelName, int type) override;
    void OnVlSubscribed(const QStringList& channels) override;
    void OnVlUnsubscribed(const QStringList& channels) override { OnVlSubscribed(channels); }
    void OnVlStatusUpdate(const QString& user, int status) override;
    void OnVlUserSubscribed(const QString& channel, const QString& user) override;
    void OnVlUserUnsubscribed(const QString& channel, const QString& user) override;

    /// The message sent to a group's chat room when a member is removed.
    static constexpr auto Removal = "F%Removal";
    /// The `objectName` of the public room's window.
    static constexpr auto PublicRoomWindow = "chat-room";

private:
    /// The channels that the player is subscribed to over the current connection, as last reported by the relay.
    QStringList _channels;
    Outbox _outbox;
};
