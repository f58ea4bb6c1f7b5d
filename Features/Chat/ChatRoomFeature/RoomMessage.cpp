/*
 * Converts room messages between their text form and `RoomMessage`. `Read` splits the text,
 * replaces the claimed id with the real sender's and rejects unknown type codes, invalid times and
 * gift notices in the wrong form. `Write` does the reverse with the same table of codes, and
 * `GiftNotice` and the check in `Read` share one template, so both directions change together.
 */
#include "Features/Chat/ChatRoomFeature/RoomMessage.h"

#include "Features/Common/SharedServices/WholeNumbers.h"

#include <QMap>
#include <QRegularExpression>

// `Write` looks up the code by type, so each type may appear just once. `Score`,
// `ChatBotAnnouncement` and `ChatBotReply` have no code, and `Read` doesn't accept a text that
// claims to be one of them.
static const QMap<QString, PublicChatMessageType> typesByCode{
    {"R", PublicChatMessageType::Regular},
    {"ST", PublicChatMessageType::Sticker},
    {"CL", PublicChatMessageType::ChatLicense},
    {"B", PublicChatMessageType::BanMessage},
    {"CRG", PublicChatMessageType::ChatRoomGift},
};

static const QString giftNotice("%1 یک بسته هدیه به %2 ارسال کرد! این بازیکن در مجموع %3 هدیه به بازیکنان دیگر داده است");

static bool IsGiftNotice(const QString& text)
{
    // The maximum length must be at least `NameService::LongestName`.
    const QString name("[^\\n]{1,40}");
    static const QRegularExpression form(QRegularExpression::anchoredPattern(giftNotice.arg(name, name, "\\d{1,9}")));
    return form.match(text).hasMatch();
}

/// Reads a time such as "9:5:30" or "9:5". Returns an invalid time for any other text.
static QTime ReadTimeOfDay(const QString& text)
{
    const auto parts = text.split(':');
    if (parts.size() < 2 || parts.size() > 3)
        return {};
    // Missing seconds count as 0, so "9:5" becomes 9:05:00. A part that isn't a whole number
    // becomes -1, which makes the whole `QTime` invalid.
    const auto number = [&](int place) { return WholeNumber(parts.value(place, "0")).value_or(-1); };
    return {number(0), number(1), number(2)};
}

QString RoomMessage::GiftNotice(const QString& giver, const QString& taker, int giftsEver)
{
    // This overload of `arg` fills in all three places in one pass, so a player named "%3" keeps
    // that name.
    return giftNotice.arg(giver, taker, QString::number(giftsEver));
}

/// Returns the part of `senderField` after the sender's id: the avatar, border and league, each preceded by `BlockSeparator`. Returns an
/// empty string if any of them is missing.
static QString LooksIn(const QString& senderField)
{
    const auto isComplete = senderField.count(RoomMessage::BlockSeparator) == 3;
    return isComplete ? senderField.mid(senderField.indexOf(RoomMessage::BlockSeparator)) : QString();
}

std::optional<RoomMessage> RoomMessage::Read(const QString& text, const QString& sender)
{
    enum Field { TypeCode, ClaimedIdAndLooks, Name, Badges, Time, Text, FieldCount };
    const auto fields = text.split('%');
    // `SenderId` cuts at the first separator, so a sender that contains one would be taken for
    // somebody else.
    if (fields.size() < FieldCount || !typesByCode.contains(fields[TypeCode]) || sender.contains(BlockSeparator))
        return std::nullopt;
    const auto idAndLooks = sender + LooksIn(fields[ClaimedIdAndLooks]);
    // The message text is everything from the sixth field on, so "R%7%Ann%%9:5%50%off" has the
    // text "50%off".
    const RoomMessage message{
        .type = typesByCode[fields[TypeCode]],
        .playfabId = idAndLooks,
        .name = fields[Name],
        .badges = fields[Badges],
        .TimeSpan = ReadTimeOfDay(fields[Time]),
        .msg = text.section('%', Text),
    };
    const auto isFakeGift = message.type == PublicChatMessageType::ChatRoomGift && !IsGiftNotice(message.msg);
    if (!message.TimeSpan.isValid() || isFakeGift)
        return std::nullopt;
    return message;
}

QString RoomMessage::Write() const
{
    // Parts are written without leading zeros, as in "9:5:0", which `ReadTimeOfDay` accepts.
    // Nothing is escaped, so the fields before the text must not contain "%".
    const auto time = QString("%1:%2:%3").arg(TimeSpan.hour()).arg(TimeSpan.minute()).arg(TimeSpan.second());
    return QStringList{typesByCode.key(type), playfabId, name, badges, time, msg}.join('%');
}

QString RoomMessage::SenderId() const
{
    return playfabId.section(BlockSeparator, 0, 0);
}

bool RoomMessage::IsFromPlayer() const
{
    return type == PublicChatMessageType::Regular || type == PublicChatMessageType::Sticker || type == PublicChatMessageType::ChatLicense;
}
