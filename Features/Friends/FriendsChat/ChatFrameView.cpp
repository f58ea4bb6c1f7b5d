/*
 * Connects the chat window to the selected friend, the stored messages and the unread notices in
 * core. Selecting a friend refreshes the conversation, starts a name lookup and opens the window;
 * new messages or a presence change refresh it again. The rows are rebuilt from core each time, so
 * this view keeps no message history of its own.
 */
#include "Features/Friends/FriendsChat/ChatFrameView.h"

#include "Features/Backend/BackendFeature/OtherPlayers.h"
#include "Features/Chat/StickerFeature/Stickers.h"
#include "Features/Common/Audio/AudioService.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Friends/PlayfabFriendsFeature/FriendsService.h"

static constexpr auto chatWindow = "friend-chat";

static void PlayMessageSound()
{
    AudioService::instance().PlaySound(AudioService::Clip::Chat);
}

void ChatFrameView::Start()
{
    Listen<Added<SelectedFriendForChat>>(core, [this] { ShowSelectedFriend(); });
    Listen<Removed<SelectedFriendForChat>>(core, [] {
        // Switching friends removes the component from one friend and sets it on the next. The
        // window closes only if nobody is selected by the time this runs.
        if (!core.Has<SelectedFriendForChat>())
            Windows::Close(chatWindow);
    });
    Listen<Added<ChatMessage>>(core, [this] { ShowConversation(); });
    Listen<Added<FriendPresence>>(core, [this](CoreEntity onlineFriend) {
        if (onlineFriend.Is<SelectedFriendForChat>())
            ShowConversation();
    });

    Listen<Added<GotNewMessage>>(core, PlayMessageSound);
    Listen<Added<GotNewChatMessageFromANoneFriend>>(core, [this](CoreEntity notice) {
        PlayMessageSound();
        _strangerLookup = LoadNameInto(_strangerName, notice.Get<GotNewChatMessageFromANoneFriend>().SenderPlayfabId, "نامعلوم");
    });
    // `HasUnread` and `HasStranger` read core directly, so the signal is enough to make QML fetch
    // them again.
    Listen<Added<GotNewMessage>, Removed<GotNewMessage>, Removed<GotNewChatMessageFromANoneFriend>>(core, [this] { emit changed(); });
}

void ChatFrameView::ShowSelectedFriend()
{
    const auto id = core.Holder<SelectedFriendForChat>().Get<OnlineFriend>().FriendPlayfabId;
    // `_partner` still holds the previous friend here. `ShowConversation` overwrites it, so this
    // comparison must come first.
    const auto isOtherPartner = id != _partner.value("id");
    if (isOtherPartner)
        emit partnerSelected();
    ShowConversation();
    _partnerLookup = LoadNameInto(_partnerName, id, "نامشخص");
    Windows::Open(chatWindow);
}

void ChatFrameView::ShowConversation()
{
    const auto partner = core.Holder<SelectedFriendForChat>();
    // Messages can arrive while no chat is selected. Returning here leaves the last partner and
    // lines in place.
    if (!partner)
        return;
    const auto partnerId = partner.Get<OnlineFriend>().FriendPlayfabId;
    _partner = FriendsService::RowOf(partner);
    emit changed();

    QList<QVariantMap> rows;
    for (const auto entity : core.All<ChatMessage>()) {
        const auto& line = entity.Get<ChatMessage>();
        if (line.BelongsToFriendPlayfabId != partnerId)
            continue;
        const auto* sticker = entity.Find<FriendsStickerChat>();
        const auto stickerId = sticker ? Stickers::SubstituteIfHidden(sticker->id) : -1;
        // Core lists the oldest message first, so prepending puts the newest on top. A `stickerId`
        // of -1 means that the message has no sticker.
        rows.prepend({{"id", QString::number(entity.GetId().Serial)}, {"text", line.Msg}, {"stickerId", stickerId},
            {"isMine", line.Type == ChatMessageType::Sent}});
    }
    _lines.Show(rows);
}

// `name` must be a member of this view: the callback keeps a reference to it and may write to it
// after this method has returned.
Routine ChatFrameView::LoadNameInto(QString& name, const QString& id, const QString& placeholder)
{
    const auto show = [this, &name](const QString& found) {
        name = found;
        emit changed();
    };
    return OtherPlayers::LookUpName(id, FriendsService::NameOf(id), placeholder, show);
}
