/*
 * Sorts what arrives on the chat channels and turns it into rows, notifications and commands. Two
 * reactions listen to the same event, and their filters separate the public room from the group's
 * room by channel name. In the public room, texts that start with "F%" are commands; others are
 * parsed as a `RoomMessage`, filtered, and created with a growing delay. Mutes, licence answers
 * and ban notices wait for `RunIfModerator` to check the sender. The group's room takes player
 * messages and raises the group notification.
 */
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Chat/ChatRoomFeature/ChatRoomFeature.h"
#include "Features/Chat/ChatRoomFeature/Components.h"
#include "Features/Chat/ChatRoomFeature/RoomCommands.h"
#include "Features/Chat/ChatRoomMiniGamesFeature/Components.h"
#include "Features/Chat/ModeratorFeature/Components.h"
#include "Features/Chat/ModeratorFeature/ModeratorCheck.h"
#include "Features/Chat/PhotonChatFeature/PhotonChatService.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Friends/PlayfabGroupsFeature/Components.h"

namespace {

using RowType = PublicChatMessageType;

void ForEachMessage(CoreEntity event, const auto& handle)
{
    // A copy, so the loop doesn't depend on the event's component while `handle` creates or
    // destroys entities.
    const auto received = event.Get<OnPhotonChatGetPublicMessages>();
    for (int index = 0; index < received.messages.size(); ++index) {
        // `value` gives an empty string if there are fewer senders than messages, and such
        // messages are skipped.
        const auto sender = received.senders.value(index);
        if (!sender.isEmpty())
            handle(received.messages[index], sender);
    }
}

// Compares with the rows that still exist, so a message can appear again once its earlier row has
// been destroyed.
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
    // One row is created per call, so removing one is enough to stay at 300.
    if (const auto rows = core.All<GetGroupChatMessage>(); rows.size() > rowsKept)
        rows.front().Destroy();
}

void ApplyChatBotRow(const QString& command, const QString& text, float delay)
{
    const auto seesBot = core.Is<SeeChatRoomMiniGameBotMessages>();
    // Commands run even for players who have hidden the bot's messages; the setting affects just
    // the two kinds of visible rows.
    if (command == "ChatBotCommand")
        RoomCommands::RunChatBotCommand(text);
    else if (command == "ChatBotAnnouncement" && seesBot)
        CreatePublicRow({.type = RowType::ChatBotAnnouncement, .msg = text}, delay);
    else if (command == "ChatBotReply" && seesBot)
        CreatePublicRow({.type = RowType::ChatBotReply, .msg = text}, delay);
}

void ApplyCommandRow(const QString& text, const QString& sender, float delay)
{
    const auto fields = text.split('%');
    // Guarantees that the command and argument fields exist. "F%ServerMuteAB12%3" splits into "F",
    // "ServerMuteAB12" and "3".
    if (fields.size() < 3)
        return;
    constexpr int commandField = 1, argumentField = 2, emptyFieldsBeforeBotText = 3;
    // This makes 5: in "F%ChatBotReply%%%%Hello", fields 2 to 4 are empty and "Hello" is field 5.
    constexpr int botTextField = argumentField + emptyFieldsBeforeBotText;
    const auto& command = fields[commandField];
    const auto ownId = BackendService::LocalId();
    // Without the test for an empty id, a bare "ServerMute" would match a player who isn't logged
    // in.
    const auto isForMe = [&](const QString& name) { return !ownId.isEmpty() && command == name + ownId; };
    const auto isBlocked = PhotonChatService::IsBlocked(sender);
    const auto isFromChatBot = fields.size() > botTextField && PhotonChatService::IsChatBot(sender);
    const auto isMatchScore = command == "SendThisToChat";
    // Takes the rest of the row, not one field, so a '%' in the text survives:
    // "F%SendThisToChat%50% won" gives "50% won".
    const auto announcement = text.section('%', argumentField);
    // The lambda owns a copy of `fields`, because the detached check may finish after this
    // function has returned. Moderators ignore mutes aimed at them.
    if (isForMe("ServerMute") && !core.Is<Moderator>())
        RunIfModerator(sender, [fields] { RoomCommands::ApplyMute(fields); }).Detach();
    else if (isForMe("LicenseCheck"))
        RunIfModerator(sender, [fields] { RoomCommands::ApplyLicenseAnswer(fields); }).Detach();
    else if (isMatchScore && !isBlocked)
        CreatePublicRow({.type = RowType::Score, .msg = announcement}, delay);
    else if (command == "SendThisToGlobal" && !isBlocked)
        core.Create<GeneralMessage>(announcement);
    else if (isFromChatBot)
        ApplyChatBotRow(command, text.section('%', botTextField), delay);
}

void CreatePublicRowUnlessRepeated(const RoomMessage& message, float delay)
{
    if (!IsRepeated<PublicChatMessageReceived>(message))
        CreatePublicRow(message, delay);
}

void ShowPublicMessage(const RoomMessage& message, const QString& sender, float delay)
{
    // Blocking applies to what players write; notices that don't count as player messages pass
    // this test.
    const auto isBlocked = message.IsFromPlayer() && PhotonChatService::IsBlocked(sender);
    const auto isForChatBot = message.type == RowType::Regular && message.msg.startsWith('.');
    const auto isHidden = isForChatBot && !core.Is<SeeChatRoomMiniGameBotMessages>();
    if (isBlocked || isHidden)
        return;
    const auto mustBeFromModerator = message.type == RowType::BanMessage;
    // The test for repeats runs after the sender check, so it also sees rows that were created in
    // the meantime.
    if (mustBeFromModerator)
        RunIfModerator(sender, [=] { CreatePublicRowUnlessRepeated(message, delay); }).Detach();
    else
        CreatePublicRowUnlessRepeated(message, delay);
}

void CreatePublicChatMessageReceivedWithOnPhotonChatGetPublicMessageSystem(const std::vector<CoreEntity>& events)
{
    const auto* settings = core.Find<PublicChatRoomTitleData>();
    // The setting is in hundredths of a second: a value of 20 puts 0.2 seconds between events, and
    // the third event is shown after 0.6 seconds. Messages within one event share its delay.
    const auto secondsBetweenRows = settings ? settings->DelayBeforeInstantitatingChatElements / 100.f : 0.01f;
    int position = 0;
    for (const auto event : events) {
        ++position;
        const auto delay = secondsBetweenRows * position;
        ForEachMessage(event, [delay](const QString& text, const QString& sender) {
            const auto isCommand = text.startsWith("F%");
            if (isCommand)
                ApplyCommandRow(text, sender, delay);
            else if (const auto message = RoomMessage::Read(text, sender))
                ShowPublicMessage(*message, sender, delay);
        });
    }
}

void CreateGroupChatMessageReceivedSystem(CoreEntity event)
{
    ForEachMessage(event, [](const QString& text, const QString& sender) {
        const auto message = RoomMessage::Read(text, sender);
        // `Read` may return nothing, so `message` has to be tested before it is used.
        const auto isWanted = message && message->IsFromPlayer() && !PhotonChatService::IsBlocked(sender);
        if (!isWanted || IsRepeated<GetGroupChatMessage>(*message))
            return;
        CreateGroupRow(*message);
        // Starts from the existing notification, so that its other fields are kept when `Chat` is
        // set.
        auto notification = core.Has<GroupsNotification>() ? core.Get<GroupsNotification>() : GroupsNotification();
        notification.Chat = true;
        core.Replace<GroupsNotification>(notification);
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

// Matches nothing until the player's group is known, since the channel name is derived from the
// group's name.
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
