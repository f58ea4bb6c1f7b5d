#include "Features/Friends/FriendsChat/ChatFrameView.h"

#include "Features/Backend/BackendFeature/OtherPlayers.h"
#include "Features/Chat/StickerFeature/Stickers.h"
#include "Features/Common/Audio/AudioService.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Friends/PlayfabFriendsFeature/FriendsService.h"

static constexpr auto chatWindow = "friend-chat";

static void RingForMessage()
{
    AudioService::instance().PlaySound(AudioService::Clip::Chat);
}

void ChatFrameView::Start()
{
    Listen<Added<SelectedFriendForChat>>(core, [this] { FollowSelection(); });
    Listen<Removed<SelectedFriendForChat>>(core, [] {
        if (!core.Has<SelectedFriendForChat>())
            Windows::Close(chatWindow);
    });
    Listen<Added<ChatMessage>>(core, [this] { ShowConversation(); });
    Listen<Added<FriendPresence>>(core, [this](CoreEntity onlineFriend) {
        if (onlineFriend.Is<SelectedFriendForChat>())
            ShowConversation();
    });

    Listen<Added<GotNewMessage>>(core, RingForMessage);
    Listen<Added<GotNewChatMessageFromANoneFriend>>(core, [this](CoreEntity notice) {
        RingForMessage();
        _strangerLookup = ShowName(notice.Get<GotNewChatMessageFromANoneFriend>().SenderPlayfabId, "نامعلوم", _strangerName);
    });
    Listen<Added<GotNewMessage>, Removed<GotNewMessage>, Removed<GotNewChatMessageFromANoneFriend>>(core, [this] { emit changed(); });
}

void ChatFrameView::FollowSelection()
{
    const auto id = core.Holder<SelectedFriendForChat>().Get<OnlineFriend>().FriendPlayfabId;
    if (id != _partner.value("id"))
        emit partnerSelected();
    ShowConversation();
    _partnerLookup = ShowName(id, "نامشخص", _partnerName);
    Windows::Open(chatWindow);
}

void ChatFrameView::ShowConversation()
{
    const auto partner = core.Holder<SelectedFriendForChat>();
    if (!partner)
        return;
    _partner = FriendsService::RowOf(partner);
    emit changed();

    QList<QVariantMap> rows;
    for (const auto entity : core.All<ChatMessage>()) {
        const auto& line = entity.Get<ChatMessage>();
        const auto* sticker = entity.Find<FriendsStickerChat>();
        if (line.BelongsToFriendPlayfabId == partner.Get<OnlineFriend>().FriendPlayfabId)
            rows.prepend({{"id", QString::number(entity.GetId().Serial)}, {"text", line.Msg},
                {"stickerId", sticker ? Stickers::SubstituteIfHidden(sticker->id) : -1}, {"isMine", line.Type == ChatMessageType::Sent}});
    }
    _lines.Show(rows);
}

Routine ChatFrameView::ShowName(const QString& id, const QString& unknown, QString& name)
{
    return OtherPlayers::LookUpName(id, FriendsService::NameOf(id), unknown, [this, &name](const QString& found) {
        name = found;
        emit changed();
    });
}
