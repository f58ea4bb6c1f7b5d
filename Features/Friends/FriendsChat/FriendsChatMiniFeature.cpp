#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Chat/PhotonChatFeature/ChatCommands.h"
#include "Features/Chat/PhotonChatFeature/PhotonChatService.h"
#include "Features/Common/SharedServices/WholeNumbers.h"
#include "Features/Friends/PlayfabFriendsFeature/FriendsService.h"
#include "Features/Friends/PlayfabFriendsFeature/Presence.h"

static constexpr std::ptrdiff_t maxLines = 10;

static void RemoveSelectedForChatSystem()
{
    core.Holder<SelectedFriendForChat>().Remove<SelectedFriendForChat>();
}

/// Returns the messages to and from this player, oldest first.
static std::vector<CoreEntity> LinesOfChatWith(const QString& partner)
{
    auto lines = core.All<ChatMessage>();
    std::erase_if(lines, [&](CoreEntity line) { return line.Get<ChatMessage>().BelongsToFriendPlayfabId != partner; });
    return lines;
}

static void AddSelectedForChatToFriendSystem(CoreEntity click)
{
    const auto& id = click.Get<OnFriendClickedForChat>().FriendPlayFabId;
    const auto chosenFriend = FriendsService::Find(id);
    if (!chosenFriend)
        return;
    RemoveSelectedForChatSystem();
    chosenFriend.Set<SelectedFriendForChat>().Remove<FriendNewMessageNotification>();
    for (const auto line : LinesOfChatWith(id))
        line.Remove<UnreadLine>();
}

/// Sends a message to the selected friend. The message appears in the chat when the relay echoes it back.
static void CreateChatMessageWithOnChatSendMessageClickedSystem(CoreEntity click)
{
    auto text = click.Get<OnChatSendMessageClicked>().Msg;
    // If the player has typed a command, append a space, so that the friend's client shows the text instead of running the command.
    // Otherwise, the player could send a gift without paying, for example.
    const auto textWithSender = text + '|' + BackendService::LocalId();
    const auto endsWithCommandName = ChatCommands::IsCommandChatMessage(textWithSender);
    constexpr auto changeToUnknownName = ' ';
    if (endsWithCommandName)
        text += changeToUnknownName;
    if (const auto* selected = core.Holder<SelectedFriendForChat>().Find<OnlineFriend>())
        PhotonChatService::SendMessageToUser(selected->FriendPlayfabId, text);
}

static std::optional<int> StickerIdIn(const QString& text)
{
    return WholeNumber(text.section(u'┼', 1));
}

/// Returns the text of a message from the relay, without the "|" and the sender's id at its end.
static QString TextWithoutSender(const QString& message)
{
    return message.section('|', 0, -2);
}

static void CreateChatMessageWithChatPrivateMessageReceivedSystem(CoreEntity event)
{
    const auto& [sender, message, channel] = event.Get<OnPhotonChatGetPrivateMessages>();
    const auto isMine = sender == BackendService::LocalId();
    const auto receiver = channel.section(':', 1, 1);
    const auto partner = isMine ? receiver : sender;
    const auto text = TextWithoutSender(message);
    if (partner.isEmpty() || text.isEmpty())
        return;
    const auto line = core.Create<ChatMessage>(text, isMine ? ChatMessageType::Sent : ChatMessageType::Received, partner);
    if (const auto sticker = StickerIdIn(text))
        line.Replace<FriendsStickerChat>(*sticker);
}

static void RemoveExtraChatMessagesWithChatMessageSystem(const std::vector<CoreEntity>& newLines)
{
    QSet<QString> partners;
    for (const auto line : newLines)
        partners += line.Get<ChatMessage>().BelongsToFriendPlayfabId;
    for (const auto& partner : partners) {
        const auto oldestFirst = LinesOfChatWith(partner);
        const auto extraLines = std::max(std::ssize(oldestFirst) - maxLines, std::ptrdiff_t{0});
        for (const auto line : oldestFirst | std::views::take(extraLines))
            line.Destroy();
    }
}

static void AddNewMessageNotificationSystem(CoreEntity entity)
{
    const auto& line = entity.Get<ChatMessage>();
    const auto writer = FriendsService::Find(line.BelongsToFriendPlayfabId);
    const auto isRead = line.Type == ChatMessageType::Sent || writer.Is<SelectedFriendForChat>();
    if (isRead)
        return;
    entity.Set<UnreadLine>();
    if (writer)
        Presence::MoveToTop(writer.Set<FriendNewMessageNotification>());
    else
        core.Replace<GotNewChatMessageFromANoneFriend>(line.BelongsToFriendPlayfabId);
}

/// Marks a new friend who has unread messages. Also removes `GotNewChatMessageFromANoneFriend` if it refers to this friend.
static void MarkLinesOfNewFriendSystem(CoreEntity newFriend)
{
    const auto& id = newFriend.Get<OnlineFriend>().FriendPlayfabId;
    const auto hasUnreadLines = std::ranges::any_of(LinesOfChatWith(id), &CoreEntity::Is<UnreadLine>);
    if (hasUnreadLines)
        Presence::MoveToTop(newFriend.Set<FriendNewMessageNotification>());
    const auto* stranger = core.Find<GotNewChatMessageFromANoneFriend>();
    if (stranger && stranger->SenderPlayfabId == id)
        core.Destroy<GotNewChatMessageFromANoneFriend>();
}

static void ForgetBlockedStrangerSystem()
{
    if (PhotonChatService::IsBlocked(ValueOf<GotNewChatMessageFromANoneFriend>()))
        core.Destroy<GotNewChatMessageFromANoneFriend>();
}

static void CreateAndRemoveGotNewMessageSystem()
{
    const auto hasUnread = core.Count<FriendNewMessageNotification>() > 0;
    core.Set<GotNewMessage>(hasUnread);
}

namespace {

/// Private chats. The last messages of each chat are kept in memory until the application exits.
struct FriendsChatMiniFeature : Feature {
    FriendsChatMiniFeature();
};

const AllFeature::Registration<FriendsChatMiniFeature> registration;

FriendsChatMiniFeature::FriendsChatMiniFeature() : Feature("FriendsChatMiniFeature")
{
    React<AnyOf<Added<OnChatPanelClosedClicked>, Removed<OnFriendsPanel>>, RemoveSelectedForChatSystem>();
    React<Added<OnFriendClickedForChat>, AddSelectedForChatToFriendSystem>();
    React<Added<OnChatSendMessageClicked>, CreateChatMessageWithOnChatSendMessageClickedSystem>();
    React<Added<OnPhotonChatGetPrivateMessages>, CreateChatMessageWithChatPrivateMessageReceivedSystem>();
    React<Added<ChatMessage>, RemoveExtraChatMessagesWithChatMessageSystem>();
    React<Added<ChatMessage>, AddNewMessageNotificationSystem>();
    React<Added<OnlineFriend>, MarkLinesOfNewFriendSystem>();
    React<Added<BlockedPerson>, ForgetBlockedStrangerSystem>();
    React<Changed<FriendNewMessageNotification>, CreateAndRemoveGotNewMessageSystem>();
}

} // namespace
