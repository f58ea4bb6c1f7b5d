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

    /// Returns the text of a `ChatRoomGift` message, which announces a gift. The message looks like a server message, but a player's
    /// client sends it. To prevent players from writing other texts in the server's name, `Read` rejects a `ChatRoomGift` message if its
    /// text doesn't have the form that this function returns.
    static QString GiftNotice(const QString& giver, const QString& taker, int giftsEver);

    /// Returns the parsed message, or nothing if `text` is a command or invalid. The sender's id is taken from `sender`, because the id in
    /// `text` may be forged.
    static std::optional<RoomMessage> Read(const QString& text, const QString& sender);
    QString Write() const;

    QString SenderId() const;
    /// Returns whether the message is a player's text, sticker or request for permission to chat. Other messages are notices.
    bool IsFromPlayer() const;
    bool Repeats(const RoomMessage& other) const { return TimeSpan == other.TimeSpan && msg == other.msg && playfabId == other.playfabId; }
};
