#include "Features/Chat/ChatRoomFeature/RoomMessage.h"

#include "Features/Common/SharedServices/WholeNumbers.h"

#include <QMap>

static const QMap<QString, PublicChatMessageType> kindCodes{
    {"R", PublicChatMessageType::Regular},
    {"ST", PublicChatMessageType::Sticker},
    {"CL", PublicChatMessageType::ChatLicense},
    {"B", PublicChatMessageType::BanMessage},
    {"CRG", PublicChatMessageType::ChatRoomGift},
};

/// Not valid unless it is "9:5:30" or "9:5".
static QTime ReadTimeOfDay(const QString& text)
{
    const auto parts = text.split(':');
    if (parts.size() < 2 || parts.size() > 3)
        return {};
    const auto number = [&](int place) { return WholeNumber(parts.value(place, "0")).value_or(-1); };
    return {number(0), number(1), number(2)};
}

std::optional<RoomMessage> RoomMessage::Read(const QStringList& fields, const QString& sender)
{
    if (fields.size() < 6 || !kindCodes.contains(fields[0]) || sender.contains(BlockSeparator))
        return std::nullopt;
    const auto time = ReadTimeOfDay(fields[4]);
    if (!time.isValid())
        return std::nullopt;
    const auto hasLooks = fields[1].count(BlockSeparator) == 3;
    const auto looks = hasLooks ? fields[1].mid(fields[1].indexOf(BlockSeparator)) : QString();
    return RoomMessage{kindCodes[fields[0]], sender + looks, fields[2], fields[3], time, fields[5]};
}

QString RoomMessage::Write() const
{
    const auto time = QString("%1:%2:%3").arg(TimeSpan.hour()).arg(TimeSpan.minute()).arg(TimeSpan.second());
    return QStringList{kindCodes.key(type), playfabId, name, badges, time, msg}.join('%');
}

QString RoomMessage::SenderId() const
{
    return playfabId.section(BlockSeparator, 0, 0);
}

bool RoomMessage::IsOfPlayer() const
{
    return type == PublicChatMessageType::Regular || type == PublicChatMessageType::Sticker || type == PublicChatMessageType::ChatLicense;
}
