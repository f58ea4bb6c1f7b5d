#pragma once

#include <optional>
#include <QStringList>
#include <QTime>

enum class PublicChatMessageType {
    Regular,
    BanMessage,
    ChatRoomGift,
    Sticker,
    Score,
    ChatLicense,
    ChatBotAnnouncement,
    ChatBotReply,
};

/// A message in the public room or a group's room. `Write` joins its six fields with "%". The last field may contain "%" itself.
struct RoomMessage {
    PublicChatMessageType type = PublicChatMessageType::Regular;
    /// The sender's id. Their avatar, border and league can follow, joined by `BlockSeparator`.
    QString playfabId;
    QString name;
    QString badges;
    QTime TimeSpan;
    QString msg;

    static constexpr QChar BlockSeparator{0x0651};

    /// Returns the text of a `ChatRoomGift` message. The room shows such a message as coming from the server, although a player's client
    /// has sent it. So `Read` rejects any other text in it. Otherwise, players could write anything in the server's name.
    static QString GiftNotice(const QString& giver, const QString& taker, int giftsEver);

    /// Returns the message, or nothing if `text` is a command or isn't valid. The sender's id is taken from `sender`, because the id in
    /// the text may be false.
    static std::optional<RoomMessage> Read(const QString& text, const QString& sender);
    QString Write() const;

    QString SenderId() const;
    /// Returns whether a player wrote the message: a text, a sticker or a request to chat. Other messages are notices.
    bool IsFromPlayer() const;
    bool Repeats(const RoomMessage& other) const { return TimeSpan == other.TimeSpan && msg == other.msg && playfabId == other.playfabId; }
};
