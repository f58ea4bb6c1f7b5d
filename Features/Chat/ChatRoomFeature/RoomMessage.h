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

/// What is said in the public room or a group's. It travels as six fields joined by "%"; the last is all that follows.
struct RoomMessage {
    PublicChatMessageType type = PublicChatMessageType::Regular;
    /// The sender's id; of a player's own rows also the avatar, the border and the league, joined by `BlockSeparator`.
    QString playfabId;
    QString name;
    QString badges;
    QTime TimeSpan;
    QString msg;

    static constexpr QChar BlockSeparator{0x0651};

    /// The text of a `ChatRoomGift`. No other is taken for one, as it is shown in the server's name.
    static QString GiftNotice(const QString& giver, const QString& taker, int giftsEver);

    /// Nothing for a command row, an unknown kind or missing fields. Whatever id the fields claim, the message gets
    /// `sender`, for whom the relay vouches.
    static std::optional<RoomMessage> Read(const QString& text, const QString& sender);
    QString Write() const;

    QString SenderId() const;
    /// A text, a sticker or a request, rather than a notice.
    bool IsFromPlayer() const;
    bool Repeats(const RoomMessage& other) const { return TimeSpan == other.TimeSpan && msg == other.msg && playfabId == other.playfabId; }
};
