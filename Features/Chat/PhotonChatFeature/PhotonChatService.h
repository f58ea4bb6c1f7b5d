#pragma once

#include "Engine/SceneObject.h"
#include "Features/Chat/PhotonChatFeature/Outbox.h"
#include "Features/Chat/PhotonChatFeature/RelayEvents.h"
#include "Features/Realtime/Velloran_MirrorChat/VelloranMirrorClientManager.h"
#include "Features/Realtime/Velloran_MirrorChat/VelloranMirrorService.h"

/// The chat as the game sees it: the one way to send, and the one listener, which turns what the relay says into
/// the events of `RelayEvents.h`. Own lines show only when the relay returns them.
class PhotonChatService : public SceneObject, public Singleton<PhotonChatService>, public IVLchatListener {
    Q_OBJECT
    QML_ELEMENT

public:
    static bool IsConnected() { return core.Is<PhotonChatConnected>(); }
    /// Connects at once. By itself the connection would come back some seconds later.
    static void Connect();

    // Between these the player hears the public room, over every connection.
    static void EnterPublicRoom();
    static void LeavePublicRoom();
    static bool IsInPublicRoom();

    // What is said without a connection, or may have been lost with one, goes out with the next.

    static void SendPublicMessage(const QString& message);
    /// The player pays for it. `onDelivered` runs once the room has it; else the gems come back.
    static void SendPublicMessageForGems(const QString& message, int price, std::function<void()> onDelivered);
    static void SendPublicMessage_Groups(const QString& message);
    /// Everybody who hears the group's room then asks PlayFab whether he still belongs to it.
    static void TellGroupOfRemoval();
    /// A line, or one of `ChatCommands`. The own id is put behind it. `onDelivered` runs once he has it.
    static void SendMessageToUser(const QString& userPlayfabId, const QString& msg, std::function<void()> onDelivered = {});
    /// Sends again what this player hasn't got. Lines wait for him however long he is away, commands only for a minute.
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

    /// What the group's room hears of a removal.
    static constexpr auto Removal = "F%Removal";
    /// The `objectName` of the public room's window.
    static constexpr auto PublicRoomWindow = "chat-room";

private:
    /// As the relay has said last.
    QStringList _channels;
    Outbox _outbox;
};
