#include "Features/Chat/PhotonChatFeature/ChatCommands.h"

#include "Features/Chat/ChatRoomFeature/Components.h"
#include "Features/Chat/ChatRoomMiniGamesFeature/ChatBotGame.h"
#include "Features/Chat/PhotonChatFeature/PhotonChatService.h"
#include "Features/Common/SharedServices/WholeNumbers.h"
#include "Features/Friends/PlayfabFriendsFeature/FriendsService.h"
#include "Features/Profile/GiftsFeature/Gifts.h"

namespace ChatCommands {

namespace {

struct ReceivedCommand {
    /// The parts of the command, which are separated by "|". There are at least two.
    QStringList Fields;
    QString Sender;

    QString Name() const { return Fields[Fields.size() - 2]; }
    QString RoomName() const { return Fields.value(Fields.size() - 3); }
};

using Handlers = QHash<QString, std::function<void(const ReceivedCommand&)>>;

QString ModeSuffix(FriendMatchMode mode)
{
    return mode == FriendMatchMode::Standard ? "/S" : "/Q";
}

QString RoomCreated(FriendMatchMode mode)
{
    return "ICreatedFriendGameRoom" + ModeSuffix(mode);
}

template <class Invitation>
bool IsPendingWith(const QString& sender)
{
    const auto* invitation = core.Find<Invitation>();
    return invitation && invitation->FriendsPlayfabId == sender;
}

/// Returns whether the name is a valid number for a friends' room. The name comes from another player and becomes part of a request to the
/// room server, so it must be checked first.
bool IsFriendsRoom(const QString& name)
{
    const auto number = name.toInt();
    return number >= FirstFriendsRoom && number <= LastFriendsRoom && name == QString::number(number);
}

template <class Event>
void ApplyFriendRemoval(const ReceivedCommand& command)
{
    if (command.Fields.last() == command.Sender)
        core.Create<Event>(command.Sender);
}

/// Handles a friend's refusal to play. If a match with this friend is already arranged, cancels the match. If not, cancels the player's
/// invitation to the friend.
void ApplyDecline(const ReceivedCommand& command)
{
    if (FriendsService::IsGoingToPlayWith(command.Sender))
        core.Create<FriendGaveUpGame>();
    else if (IsPendingWith<SentGameRequestFromFriend>(command.Sender))
        core.Create<FriendDeclinedGameRequestFromMe>();
}

/// Returns whether to process an invitation from this sender. After the player has accepted an invitation, they wait for the friend who
/// sent it to open a room for the match. During that time, invitations from other players are ignored.
bool CanBeInvitedBy(const QString& sender)
{
    return !FriendsService::IsWaitingForFriendsRoom() || IsPendingWith<ReceivedGameRequestFromFriend>(sender);
}

void AddInvitationHandlers(Handlers& handlers, FriendMatchMode mode)
{
    for (const auto gameType : {TypeOfGame::Charbarg, TypeOfGame::Ridad, TypeOfGame::Cassino})
        handlers[GameInvitation(mode, gameType)] = [=](const ReceivedCommand& command) {
            const auto& inviter = command.Fields[1];
            if (inviter == command.Sender && CanBeInvitedBy(inviter))
                core.Replace<ReceivedGameRequestFromFriend>(inviter, mode, gameType);
        };
    handlers[AcceptedYourGameRequest(mode)] = [=](const ReceivedCommand& command) {
        if (IsPendingWith<SentGameRequestFromFriend>(command.Sender))
            core.Create<FriendAcceptedGameRequestFromMe>(mode);
    };
    handlers[RoomCreated(mode)] = [=](const ReceivedCommand& command) {
        const auto isExpected = FriendsService::IsWaitingForFriendsRoom() && IsPendingWith<ReceivedGameRequestFromFriend>(command.Sender);
        if (isExpected && IsFriendsRoom(command.RoomName()))
            core.Replace<FriendsRoom>(FriendsRoom{.Name = command.RoomName(), .Mode = mode, .FriendsPlayfabId = command.Sender});
    };
}

const Handlers playerCommands = [] {
    Handlers handlers{
        {DeclinedYourGameRequest, ApplyDecline},
        {GiftRequestSent, [](const ReceivedCommand& command) { core.Replace<GiftRequestReceived>(command.Sender); }},
        {GiftRequestAccepted, [](const ReceivedCommand& command) { Gifts::ApplyAnswer(command.Sender, Gifts::Response::Accepted); }},
        {GiftRequestDeclined, [](const ReceivedCommand& command) { Gifts::ApplyAnswer(command.Sender, Gifts::Response::Declined); }},
        {SentActualGift, [](const ReceivedCommand& command) { Gifts::ReceiveGift(command.Sender); }},
        {FriendRequestAccepted,
            [](const ReceivedCommand& command) { core.Create<OpponentAcceptedYourIngameFriendRequest>(command.Sender); }},
        {RemoveMeRequest, ApplyFriendRemoval<RemoveFriendRequestReceived>},
        {RemoveMeResponse, ApplyFriendRemoval<RemoveFriendResponseReceived>},
    };
    AddInvitationHandlers(handlers, FriendMatchMode::Standard);
    AddInvitationHandlers(handlers, FriendMatchMode::Quick);
    return handlers;
}();

template <EditChatRoomMiniGamesStatisticType Type>
void CountMiniGame(const ReceivedCommand& command)
{
    if (const auto gameId = WholeNumber(command.Fields.last()))
        core.Create<EditChatRoomMiniGamesStatistics>(*gameId, Type);
}

const Handlers chatBotCommands{
    {"EnteredChatBotGame", CountMiniGame<EditChatRoomMiniGamesStatisticType::Entered>},
    {"WonChatBotGame", CountMiniGame<EditChatRoomMiniGamesStatisticType::Won>},
    {"ChatBotAlreadyRuning", [](const ReceivedCommand& command) { ChatBotGame::ApplyAnswer(command.Fields.last() != "0"); }},
};

} // namespace

QString GameInvitation(FriendMatchMode mode, TypeOfGame gameType)
{
    constexpr const char* games[] = {"/Charbarg", "/Ridad", "/Cassino"};
    return "GameInvitation" + ModeSuffix(mode) + games[static_cast<int>(gameType)];
}

QString AcceptedYourGameRequest(FriendMatchMode mode)
{
    return "AcceptedYourGameRequest" + ModeSuffix(mode);
}

QString ICreatedFriendGameRoom(const QString& roomName, FriendMatchMode mode)
{
    return roomName + '|' + RoomCreated(mode);
}

bool IsCommandChatMessage(const QString& text)
{
    const auto fields = text.split('|');
    const auto command = fields.value(fields.size() - 2);
    return playerCommands.contains(command) || chatBotCommands.contains(command);
}

void ExecuteCommand(const QString& text, const QString& sender)
{
    const ReceivedCommand command{text.split('|'), sender};
    if (command.Fields.size() < 2)
        return;
    const auto name = command.Name();
    if (playerCommands.contains(name))
        playerCommands[name](command);
    else if (chatBotCommands.contains(name) && PhotonChatService::IsChatBot(sender))
        chatBotCommands[name](command);
}

} // namespace ChatCommands
