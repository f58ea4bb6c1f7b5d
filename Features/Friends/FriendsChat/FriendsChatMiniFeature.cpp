#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Chat/PhotonChatFeature/ChatCommands.h"
#include "Features/Chat/PhotonChatFeature/PhotonChatService.h"
#include "Features/Common/SharedServices/WholeNumbers.h"
#include "Features/Friends/PlayfabFriendsFeature/FriendsService.h"
#include "Features/Friends/PlayfabFriendsFeature/Presence.h"

static constexpr std::size_t linesKept = 10;

static void RemoveSelectedForChatSystem()
{
    core.Holder<SelectedFriendForChat>().Remove<SelectedFriendForChat>();
}

static void AddSelectedForChatToFriendSystem(CoreEntity click)
{
    if (const auto chosen = FriendsService::Find(click.Get<OnFriendClickedForChat>().FriendPlayFabId)) {
        RemoveSelectedForChatSystem();
        chosen.Set<SelectedFriendForChat>().Remove<FriendNewMessageNotification>();
    }
}

/// The line is made when the relay returns it.
static void CreateChatMessageWithOnChatSendMessageClickedSystem(CoreEntity click)
{
    if (const auto* selected = core.Holder<SelectedFriendForChat>().Find<OnlineFriend>())
        PhotonChatService::SendMessageToUser(selected->FriendPlayfabId, click.Get<OnChatSendMessageClicked>().Msg);
}

/// The player's own lines count against every conversation.
static bool CountsAgainst(const ChatMessage& line, const QString& partner)
{
    return line.Type == ChatMessageType::Sent || line.BelongsToFriendPlayfabId == partner;
}

/// An own line comes after all lines, a received one after all that count against it, or it could be the first to go.
static int NextSpot(const QString& partner, bool isMine)
{
    auto next = 0;
    for (const auto entity : core.All<ChatMessage>())
        if (const auto& line = entity.Get<ChatMessage>(); isMine || CountsAgainst(line, partner))
            next = std::max(next, line.MySpotOnChatFrame + 1);
    return next;
}

static std::optional<int> StickerIn(const QString& text)
{
    return WholeNumber(text.section(u'┼', 1));
}

static void CreateChatMessageWithChatPrivateMessageReceivedSystem(CoreEntity event)
{
    const auto& [sender, message, channel] = event.Get<OnPhotonChatGetPrivateMessages>();
    const auto isMine = sender == BackendService::LocalId();
    const auto partner = isMine ? channel.section(':', 1, 1) : sender;
    const auto text = message.section('|', 0, 0);
    if (partner.isEmpty() || text.isEmpty() || ChatCommands::IsPlayersCommand(text))
        return;
    const auto type = isMine ? ChatMessageType::Sent : ChatMessageType::Received;
    const auto line = core.Create<ChatMessage>(text, type, partner, NextSpot(partner, isMine));
    if (const auto sticker = StickerIn(text))
        line.Replace<FriendsStickerChat>(*sticker);
}

static void RemoveExtraChatMessagesWithChatMessageSystem(const std::vector<CoreEntity>& newLines)
{
    QSet<QString> partners;
    for (const auto line : newLines)
        partners += line.Get<ChatMessage>().BelongsToFriendPlayfabId;
    for (const auto& partner : partners) {
        auto lines = core.All<ChatMessage>();
        std::erase_if(lines, [&](CoreEntity line) { return !CountsAgainst(line.Get<ChatMessage>(), partner); });
        std::ranges::sort(lines, {}, [](CoreEntity line) { return line.Get<ChatMessage>().MySpotOnChatFrame; });
        for (std::size_t oldest = 0; oldest + linesKept < lines.size(); ++oldest)
            lines[oldest].Destroy();
    }
}

static void AddNewMessageNotificationSystem(CoreEntity entity)
{
    const auto& line = entity.Get<ChatMessage>();
    const auto writer = FriendsService::Find(line.BelongsToFriendPlayfabId);
    if (line.Type == ChatMessageType::Sent || writer.Is<SelectedFriendForChat>())
        return;
    if (writer)
        Presence::MoveToTop(writer.Set<FriendNewMessageNotification>());
    else
        core.Replace<GotNewChatMessageFromANoneFriend>(line.BelongsToFriendPlayfabId);
}

/// What he has written as a stranger is still unread.
static void MarkLinesOfNewFriendSystem(CoreEntity newFriend)
{
    const auto& id = newFriend.Get<OnlineFriend>().FriendPlayfabId;
    const auto isHis = [&](CoreEntity line) { return line.Get<ChatMessage>().BelongsToFriendPlayfabId == id; };
    if (std::ranges::any_of(core.All<ChatMessage>(), isHis))
        Presence::MoveToTop(newFriend.Set<FriendNewMessageNotification>());
    if (const auto* stranger = core.Find<GotNewChatMessageFromANoneFriend>(); stranger && stranger->SenderPlayfabId == id)
        core.Remove<GotNewChatMessageFromANoneFriend>();
}

static void CreateAndRemoveGotNewMessageSystem()
{
    core.Set<GotNewMessage>(core.Count<FriendNewMessageNotification>() > 0);
}

namespace {

/// Private conversations. Their last lines live until the application ends, and are stored nowhere.
struct FriendsChatMiniFeature : Feature {
    FriendsChatMiniFeature();
};

const AllFeature::Place<FriendsChatMiniFeature> place;

FriendsChatMiniFeature::FriendsChatMiniFeature() : Feature("FriendsChatMiniFeature")
{
    React<AnyOf<Added<OnChatPanelClosedClicked>, Removed<OnFriendsPanel>>, RemoveSelectedForChatSystem>();
    React<Added<OnFriendClickedForChat>, AddSelectedForChatToFriendSystem>();
    React<Added<OnChatSendMessageClicked>, CreateChatMessageWithOnChatSendMessageClickedSystem>();
    React<Added<OnPhotonChatGetPrivateMessages>, CreateChatMessageWithChatPrivateMessageReceivedSystem>();
    React<Added<ChatMessage>, RemoveExtraChatMessagesWithChatMessageSystem>();
    React<Added<ChatMessage>, AddNewMessageNotificationSystem>();
    React<Added<OnlineFriend>, MarkLinesOfNewFriendSystem>();
    React<Changed<FriendNewMessageNotification>, CreateAndRemoveGotNewMessageSystem>();
}

} // namespace
