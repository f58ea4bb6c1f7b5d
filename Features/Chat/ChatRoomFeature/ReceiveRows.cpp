#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Chat/ChatRoomFeature/ChatRoomFeature.h"
#include "Features/Chat/ChatRoomFeature/Components.h"
#include "Features/Chat/ChatRoomFeature/RoomCommands.h"
#include "Features/Chat/ChatRoomMiniGamesFeature/Components.h"
#include "Features/Chat/ModeratorFeature/AllegedModerators.h"
#include "Features/Chat/ModeratorFeature/Components.h"
#include "Features/Chat/PhotonChatFeature/PhotonChatService.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Friends/PlayfabGroupsFeature/Components.h"

namespace {

using RowType = PublicChatMessageType;

/// Calls `take` with each message of the event and its sender.
void ForEachMessage(CoreEntity event, const auto& take)
{
    const auto received = event.Get<OnPhotonChatGetPublicMessages>();
    for (int place = 0; place < received.messages.size(); ++place)
        if (const auto sender = received.senders.value(place); !sender.isEmpty())
            take(received.messages[place], sender);
}

template <class Row>
bool IsRepeated(const RoomMessage& message)
{
    return std::ranges::any_of(core.All<Row>(), [&](CoreEntity row) { return row.Get<Row>().Repeats(message); });
}

void CreatePublicRow(const RoomMessage& message, float delay)
{
    core.Create<PublicChatMessageReceived>(message).Add<ViewDelay>(delay);
}

void CreateGroupRow(const RoomMessage& message)
{
    constexpr std::size_t rowsKept = 300;
    core.Create<GetGroupChatMessage>(message);
    if (const auto rows = core.All<GetGroupChatMessage>(); rows.size() > rowsKept)
        rows.front().Destroy();
}

void TakeChatBotRow(const QString& command, const QString& text, float delay)
{
    const auto isSeen = core.Is<SeeChatRoomMiniGameBotMessages>();
    if (command == "ChatBotCommand")
        RoomCommands::RunChatBotCommand(text);
    else if (command == "ChatBotAnnouncement" && isSeen)
        CreatePublicRow({.type = RowType::ChatBotAnnouncement, .msg = text}, delay);
    else if (command == "ChatBotReply" && isSeen)
        CreatePublicRow({.type = RowType::ChatBotReply, .msg = text}, delay);
}

void TakeCommandRow(const QString& text, const QString& sender, float delay)
{
    const auto fields = text.split('%');
    if (fields.size() < 3)
        return;
    const auto& command = fields[1];
    const auto isForMe = [&, me = BackendService::LocalId()](const QString& word) { return !me.isEmpty() && command == word + me; };
    if (isForMe("ServerMute") && !core.Is<Moderator>())
        RunIfModerator(sender, [fields] { RoomCommands::ApplyMute(fields); }).Detach();
    else if (isForMe("LicenseCheck"))
        RunIfModerator(sender, [fields] { RoomCommands::ApplyLicenseAnswer(fields); }).Detach();
    else if (command == "SendThisToChat" && !PhotonChatService::IsBlocked(sender))
        CreatePublicRow({.type = RowType::Score, .msg = text.section('%', 2)}, delay);
    else if (command == "SendThisToGlobal" && !PhotonChatService::IsBlocked(sender))
        core.Create<GeneralMessage>(text.section('%', 2));
    else if (fields.size() >= 6 && PhotonChatService::IsChatBot(sender))
        TakeChatBotRow(command, text.section('%', 5), delay);
}

void TakePublicMessage(const RoomMessage& message, const QString& sender, float delay)
{
    const auto isForChatBot = message.type == RowType::Regular && message.msg.startsWith('.');
    if ((message.IsFromPlayer() && PhotonChatService::IsBlocked(sender)) || (isForChatBot && !core.Is<SeeChatRoomMiniGameBotMessages>()))
        return;
    const auto show = [message, delay] {
        if (!IsRepeated<PublicChatMessageReceived>(message))
            CreatePublicRow(message, delay);
    };
    if (message.type == RowType::BanMessage)
        RunIfModerator(sender, show).Detach();
    else
        show();
}

/// The rows of one frame show one after the other.
void CreatePublicChatMessageReceivedWithOnPhotonChatGetPublicMessageSystem(const std::vector<CoreEntity>& events)
{
    const auto* settings = core.Find<PublicChatRoomTitleData>();
    const auto step = settings ? settings->DelayBeforeInstantitatingChatElements / 100.f : 0.01f;
    int count = 0;
    for (const auto event : events) {
        const auto delay = step * ++count;
        ForEachMessage(event, [delay](const QString& text, const QString& sender) {
            if (text.startsWith("F%"))
                TakeCommandRow(text, sender, delay);
            else if (const auto message = RoomMessage::Read(text, sender))
                TakePublicMessage(*message, sender, delay);
        });
    }
}

void CreateGroupChatMessageReceivedSystem(CoreEntity event)
{
    ForEachMessage(event, [](const QString& text, const QString& sender) {
        const auto message = RoomMessage::Read(text, sender);
        if (!message || !message->IsFromPlayer() || PhotonChatService::IsBlocked(sender) || IsRepeated<GetGroupChatMessage>(*message))
            return;
        CreateGroupRow(*message);
        auto news = core.Has<GroupsNotification>() ? core.Get<GroupsNotification>() : GroupsNotification();
        news.Chat = true;
        core.Replace<GroupsNotification>(news);
    });
}

bool IsOfChannel(CoreEntity event, const QString& channel)
{
    const auto* received = event.Find<OnPhotonChatGetPublicMessages>();
    return received && received->channelName == channel;
}

bool IsOfPublicRoom(CoreEntity event)
{
    return IsOfChannel(event, VelloranMirrorService::PublicRoomChannel());
}

bool IsOfGroupRoom(CoreEntity event)
{
    const auto* group = core.Find<CurrentGroupData>();
    return group && GameController::instance().UseNewNetworkingSystem
        && IsOfChannel(event, VelloranMirrorService::GroupRoomChannel(group->Name));
}

} // namespace

ReceiveRowsMiniFeature::ReceiveRowsMiniFeature() : Feature("ReceiveRowsMiniFeature")
{
    React<Added<OnPhotonChatGetPublicMessages>, CreatePublicChatMessageReceivedWithOnPhotonChatGetPublicMessageSystem>(IsOfPublicRoom);
    React<Added<OnPhotonChatGetPublicMessages>, CreateGroupChatMessageReceivedSystem>(IsOfGroupRoom);
}
