/*
 * Turns a chat message into the map of fields that its row shows. `RowOf` first asks
 * `NoticeLookOf` whether the message type has a fixed look, and the answer decides the name, the
 * face, the ink and whether the row counts as a player's. Helpers build the parts, which `RowOf`
 * merges into one map. The functions keep no state about earlier messages, so what a row needs
 * must come from the message, its decoration or the services asked during the call.
 */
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

/// The appearance of a message that isn't from a player (see `RoomMessage::IsFromPlayer`).
struct NoticeLook {
    Words Name;
    QColor Color;
    bool IsFromBot = false;
};

// An empty result is what makes `RowOf` treat a message as a player's. A new type of notice needs
// a case here, or its row gets the sender's name and face and has "isOfPlayer" set.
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

// Splitting first keeps the line breaks, whatever `TextReader::Sanitized` does with them. The
// limit applies to the whole text before the split, so a text of 600 characters loses its last
// 100, however many lines it has.
QString SanitizeEachLine(const QString& text)
{
    constexpr int maxLength = 500;
    QStringList lines;
    for (const auto& line : text.left(maxLength).split('\n'))
        lines << TextReader::Sanitized(line);
    return lines.join('\n');
}

/// Returns the id of the sticker to show for a sticker message, or -1 if the sticker is unknown.
int StickerToShow(const QString& text)
{
    // Only the part before the first `µ` is the id, so "12µabc" gives 12. Text that isn't a number
    // gives 0, which is looked up like any other id.
    const auto* sticker = Catalogue::Find(ItemKind::Sticker, text.section(u'µ', 0, 0).toInt());
    return sticker ? Stickers::SubstituteIfHidden(sticker->Id) : -1;
}

QVariantList BadgesOf(const NameDecoration& decoration)
{
    QVariantList badges;
    for (const auto& icon : decoration.Icons) {
        auto badge = BadgesService::PresentationOf(icon.Type, icon.ExtraBadgeData);
        // Only the picture is borrowed. The other fields stay those of `GiftedPlus3Times`.
        const auto sharesPictureOfFirstGift = icon.Type == BadgeType::GiftedPlus3Times;
        if (sharesPictureOfFirstGift)
            badge["picture"] = BadgesService::PresentationOf(BadgeType::GiftedPlus1Time)["picture"];
        badges += badge;
    }
    return badges;
}

QVariantMap NameFields(const QString& name, const NameDecoration& decoration)
{
    auto outline = decoration.Outline;
    // Scales the outline's own opacity instead of replacing it: an opaque colour ends at 0.4, a
    // half-transparent one at 0.2.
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

QVariantMap FaceFields(const RoomMessage& message, const std::optional<NoticeLook>& notice)
{
    if (notice)
        return {{"hasFace", notice->IsFromBot}, {"avatar", QUrl("qrc:/Assets/ChatRoom/chat-bot.svg")}, {"border", QUrl()}};
    // Block 0 isn't used here. If the later blocks are missing, the avatar is -1, the border 0 and
    // the league "Bronze". A block that exists but isn't a number gives 0, for the avatar too.
    const auto idAndLooks = message.playfabId.split(RoomMessage::BlockSeparator);
    const auto avatarId = idAndLooks.value(1, "-1").toInt();
    const auto borderId = idAndLooks.value(2).toInt();
    const auto league = idAndLooks.value(3, "Bronze");
    return {{"hasFace", true}, {"avatar", Looks::AvatarImage(avatarId)}, {"border", Looks::BorderImage(borderId, league)}};
}

QString TextToShow(const RoomMessage& message, bool isFromBot)
{
    // A sticker message carries an id for `StickerToShow`, which mustn't appear as text.
    if (message.type == PublicChatMessageType::Sticker)
        return {};
    return isFromBot ? SanitizeEachLine(message.msg) : TextReader::Sanitized(message.msg);
}

QColor TextColorOf(bool isLink, const std::optional<NoticeLook>& notice)
{
    // The link colour wins over a notice's colour. `RowOf` sets `isLink` only for players and
    // bots, so server notices and results keep their own colour even if they contain an address.
    if (isLink)
        return Qt::cyan;
    return notice ? notice->Color : Qt::white;
}

} // namespace

QVariantMap ChatRows::RowOf(int index, const RoomMessage& message, const NameDecoration& decoration)
{
    const auto notice = NoticeLookOf(message.type);
    const auto receivedAt = VlDateTime::Now();
    const auto isSticker = message.type == PublicChatMessageType::Sticker;
    const auto isFromBot = notice && notice->IsFromBot;
    // This includes stickers and requests for permission to chat, because `NoticeLookOf` has no
    // look for them.
    const auto isFromPlayer = !notice;
    const auto isFromPlayerOrBot = isFromPlayer || isFromBot;
    const auto text = TextToShow(message, isFromBot);
    const auto isLink = isFromPlayerOrBot && TextUtils::DoesContainLinks(text);

    QVariantMap row{
        {"id", index},
        {"objectName", "ChatElement: " + QString::number(index)},
        {"senderId", message.SenderId()},
        {"isOfPlayer", isFromPlayer},
        {"isMine", isFromPlayer && message.SenderId() == BackendService::LocalId()},
        {"time", isFromPlayerOrBot ? QString("(%1:%2)").arg(receivedAt.Hour).arg(receivedAt.Minute) : QString()},
        {"text", text},
        {"isLink", isLink},
        {"ink", TextColorOf(isLink, notice)},
        {"isSticker", isSticker},
        {"canBeCopied", isFromPlayer && text == message.SenderId()},
        {"awaitsAnswer", message.type == PublicChatMessageType::ChatLicense && IsAnyModerator()},
    };
    if (isSticker)
        row["stickerId"] = StickerToShow(message.msg);
    // `insert` overwrites keys that the row already has. The merged maps have no keys in common
    // now, and a new field must keep it that way.
    row.insert(FaceFields(message, notice));
    if (notice)
        row.insert(NameFields(notice->Name.InCurrentLanguage(), {.Color = notice->Color, .IsBold = true}));
    else
        row.insert(NameFields(message.name, decoration));
    return row;
}

void ChatRows::OpenLink(const QString& text)
{
    // Searches the text again, because the row stores only whether there is a link, not its
    // address.
    if (const auto address = TextUtils::FirstLinkIn(text); !address.isEmpty())
        QDesktopServices::openUrl(address);
}

void ChatRows::SendTeamInvitationToMe(const QString& senderId)
{
    GroupsMetaView::SendInvitation(senderId);
}
