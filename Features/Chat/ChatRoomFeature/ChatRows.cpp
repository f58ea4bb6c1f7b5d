#include "Features/Chat/ChatRoomFeature/ChatRows.h"

#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/PlayfabTimeFeature/VlDateTime.h"
#include "Features/Chat/ChatRoomFeature/TextUtils.h"
#include "Features/Chat/ModeratorFeature/Components.h"
#include "Features/Chat/StickerFeature/Stickers.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/MyCustomScripts/TextReader.h"
#include "Features/Economy/Catalogues/Catalogue.h"
#include "Features/Economy/Catalogues/Looks.h"
#include "Features/Friends/PlayfabGroupsFeature/GroupsMetaView.h"
#include "Features/Profile/BadgesFeature/BadgesService.h"

#include <QDesktopServices>

namespace {

/// How a row looks that no player has written.
struct NoticeLook {
    Words Name;
    QColor Color;
    bool IsOfBot = false;
};

std::optional<NoticeLook> NoticeLookOf(PublicChatMessageType type)
{
    static const Words server{"پیام سرور: ", "Server message: ", "رسالة الخادم: "};
    static const Words bot{"ربات: ", "Bot: ", "الروبوت: "};
    switch (type) {
    case PublicChatMessageType::BanMessage:
        return NoticeLook{server, Qt::red};
    case PublicChatMessageType::ChatRoomGift:
        return NoticeLook{server, Qt::cyan};
    case PublicChatMessageType::Score:
        return NoticeLook{{"اعلام نتیجه: ", "Result: ", "النتيجة: "}, NoticeYellow};
    case PublicChatMessageType::ChatBotAnnouncement:
        return NoticeLook{bot, QColor(0xffd98a), true};
    case PublicChatMessageType::ChatBotReply:
        return NoticeLook{bot, QColor(0x9be8bd), true};
    default:
        return std::nullopt;
    }
}

/// Shapes a text line by line, as the chat bot's may have several.
QString FitLinesToShow(const QString& text)
{
    QStringList lines;
    for (const auto& line : text.left(500).split('\n'))
        lines << TextReader::Sanitized(line);
    return lines.join('\n');
}

/// The id of the sticker to show for the one that the text names; -1 if there is no such sticker.
int ShownStickerIn(const QString& text)
{
    const auto* sticker = Catalogue::Find(ItemKind::Sticker, text.section(u'µ', 0, 0).toInt());
    return sticker ? Stickers::AsShown(sticker->Id) : -1;
}

QVariantList BadgesOf(const NameDecoration& decoration)
{
    QVariantList badges;
    for (const auto& icon : decoration.Icons) {
        auto badge = BadgesService::RowOf(icon.Type, icon.ExtraBadgeData);
        // Beside a name the first two tiers of givers look alike.
        if (icon.Type == BadgeType::GiftedPlus3Times)
            badge["picture"] = BadgesService::RowOf(BadgeType::GiftedPlus1Time)["picture"];
        badges += badge;
    }
    return badges;
}

QVariantMap NamePart(const QString& name, const NameDecoration& decoration)
{
    auto outline = decoration.Outline;
    outline.setAlphaF(0.4f * outline.alphaF());
    return {
        {"name", name},
        {"nameColor", decoration.Color},
        {"glow", decoration.Glow.isValid() ? decoration.Glow : QColor(Qt::transparent)},
        {"isOutlined", decoration.Outline.isValid()},
        {"outline", outline},
        {"isAnimated", decoration.IsAnimated},
        {"isBold", decoration.IsBold},
        {"badges", BadgesOf(decoration)},
    };
}

QVariantMap FacePart(const RoomMessage& message, const std::optional<NoticeLook>& notice)
{
    if (notice)
        return {{"hasFace", notice->IsOfBot}, {"avatar", QUrl("qrc:/Assets/ChatRoom/chat-bot.svg")}, {"border", QUrl()}};
    const auto block = message.playfabId.split(RoomMessage::BlockSeparator);
    return {
        {"hasFace", true},
        {"avatar", Looks::AvatarOf(block.value(1, "-1").toInt())},
        {"border", Looks::BorderOf(block.value(2).toInt(), block.value(3, "Bronze"))},
    };
}

QColor InkOf(bool isLink, const std::optional<NoticeLook>& notice)
{
    if (isLink)
        return Qt::cyan;
    return notice ? notice->Color : Qt::white;
}

} // namespace

QVariantMap ChatRows::RowOf(int index, const RoomMessage& message, const NameDecoration& decoration)
{
    const auto notice = NoticeLookOf(message.type);
    const auto now = VlDateTime::Now();
    const auto isSticker = message.type == PublicChatMessageType::Sticker;
    const auto isOfBot = notice && notice->IsOfBot;
    const auto isTalk = !notice || isOfBot;
    const auto text = isSticker ? QString() : isOfBot ? FitLinesToShow(message.msg) : TextReader::Sanitized(message.msg);
    const auto isLink = isTalk && TextUtils::DoesContainLinks(text);

    QVariantMap row{
        {"id", index},
        {"objectName", "ChatElement: " + QString::number(index)},
        {"senderId", message.SenderId()},
        {"isOfPlayer", !notice},
        {"isMine", !notice && message.SenderId() == BackendService::LocalId()},
        {"time", isTalk ? QString("(%1:%2)").arg(now.Hour).arg(now.Minute) : QString()},
        {"text", text},
        {"isLink", isLink},
        {"ink", InkOf(isLink, notice)},
        {"isSticker", isSticker},
        {"canBeCopied", !notice && text == message.SenderId()},
        {"awaitsAnswer", message.type == PublicChatMessageType::ChatLicense && IsAnyModerator()},
    };
    if (isSticker)
        row["stickerId"] = ShownStickerIn(message.msg);
    row.insert(FacePart(message, notice));
    row.insert(
        notice ? NamePart(notice->Name.InCurrentLanguage(), {.Color = notice->Color, .IsBold = true}) : NamePart(message.name, decoration));
    return row;
}

void ChatRows::OpenLink(const QString& text)
{
    if (const auto address = TextUtils::FirstLinkIn(text); !address.isEmpty())
        QDesktopServices::openUrl(address);
}

void ChatRows::SendTeamInvitationToMe(const QString& senderId)
{
    GroupsMetaView::SendInvitation(senderId);
}
