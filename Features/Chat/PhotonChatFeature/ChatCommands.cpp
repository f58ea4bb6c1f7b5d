#include "Features/Chat/PhotonChatFeature/ChatCommands.h"

#include "Features/Chat/ChatRoomFeature/Components.h"
#include "Features/Chat/ChatRoomMiniGamesFeature/ChatBotGame.h"
#include "Features/Chat/PhotonChatFeature/PhotonChatService.h"
#include "Features/Common/SharedServices/WholeNumbers.h"
#include "Features/Friends/PlayfabFriendsFeature/FriendsService.h"
#include "Features/Profile/GiftsFeature/Gifts.h"

namespace ChatCommands {

namespace {

struct Received {
    /// The fields of the command, at least two.
    QStringList Fields;
    QString Sender;

    QString Command() const { return Fields[Fields.size() - 2]; }
    QString RoomName() const { return Fields.value(Fields.size() - 3); }
};

using Effects = QHash<QString, std::function<void(const Received&)>>;

QString LetterOf(FriendMatchMode mode)
{
    return mode == FriendMatchMode::Standard ? "/S" : "/Q";
}

QString RoomNotice(FriendMatchMode mode)
{
    return "ICreatedFriendGameRoom" + LetterOf(mode);
}

template <class Invitation>
bool IsPendingWith(const QString& sender)
{
    const auto* invitation = core.Find<Invitation>();
    return invitation && invitation->FriendsPlayfabId == sender;
}

/// The name goes into a request to the room server.
bool IsFriendsRoom(const QString& name)
{
    const auto number = name.toInt();
    return number >= FirstFriendsRoom && number <= LastFriendsRoom && name == QString::number(number);
}

template <class Notice>
void EndFriendship(const Received& text)
{
    if (text.Fields.last() == text.Sender)
        core.Create<Notice>(text.Sender);
}

/// Whoever has accepted or invited may give up all the same, when the player already waits for him.
void DeclineInvitation(const Received& text)
{
    if (FriendsService::IsExpected(text.Sender))
        core.Create<FriendGaveUpGame>();
    else if (IsPendingWith<SentGameRequestFromFriend>(text.Sender))
        core.Create<FriendDeclinedGameRequestFromMe>();
}

/// Once the player has accepted an invitation, he is expected at that table. So only the same friend can invite him again.
bool CanBeInvitedBy(const QString& sender)
{
    return !FriendsService::AwaitsRoom() || IsPendingWith<ReceivedGameRequestFromFriend>(sender);
}

void AddInvitations(Effects& effects, FriendMatchMode mode)
{
    for (const auto gameType : {TypeOfGame::Charbarg, TypeOfGame::Ridad, TypeOfGame::Cassino})
        effects[GameInvitation(mode, gameType)] = [=](const Received& text) {
            if (text.Fields[1] == text.Sender && CanBeInvitedBy(text.Sender))
                core.Replace<ReceivedGameRequestFromFriend>(text.Sender, mode, gameType);
        };
    effects[AcceptedYourGameRequest(mode)] = [=](const Received& text) {
        if (IsPendingWith<SentGameRequestFromFriend>(text.Sender))
            core.Create<FriendAcceptedGameRequestFromMe>(mode);
    };
    effects[RoomNotice(mode)] = [=](const Received& text) {
        if (FriendsService::AwaitsRoom() && IsPendingWith<ReceivedGameRequestFromFriend>(text.Sender) && IsFriendsRoom(text.RoomName()))
            core.Replace<FriendsRoom>(text.RoomName(), mode, false, text.Sender);
    };
}

const Effects playersCommands = [] {
    Effects effects{
        {DeclinedYourGameRequest, DeclineInvitation},
        {GiftRequestSent, [](const Received& text) { core.Replace<GiftRequestReceived>(text.Sender); }},
        {GiftRequestAccepted, [](const Received& text) { Gifts::ApplyAnswer(text.Sender, true); }},
        {GiftRequestDeclined, [](const Received& text) { Gifts::ApplyAnswer(text.Sender, false); }},
        {SentActualGift, [](const Received& text) { Gifts::ReceiveGift(text.Sender); }},
        {FriendRequestAccepted, [](const Received& text) { core.Create<OpponentAcceptedYourIngameFriendRequest>(text.Sender); }},
        {RemoveMeRequest, EndFriendship<RemoveFriendRequestReceived>},
        {RemoveMeResponse, EndFriendship<RemoveFriendResponseReceived>},
    };
    AddInvitations(effects, FriendMatchMode::Standard);
    AddInvitations(effects, FriendMatchMode::Quick);
    return effects;
}();

template <EditChatRoomMiniGamesStatisticType Type>
void CountMiniGame(const Received& text)
{
    if (const auto gameId = WholeNumber(text.Fields.last()))
        core.Create<EditChatRoomMiniGamesStatistics>(*gameId, Type);
}

const Effects chatBotsCommands{
    {"EnteredChatBotGame", CountMiniGame<EditChatRoomMiniGamesStatisticType::Entered>},
    {"WonChatBotGame", CountMiniGame<EditChatRoomMiniGamesStatisticType::Won>},
    {"ChatBotAlreadyRuning", [](const Received& text) { ChatBotGame::TakeAnswer(text.Fields.last() != "0"); }},
};

} // namespace

QString GameInvitation(FriendMatchMode mode, TypeOfGame gameType)
{
    constexpr const char* games[] = {"/Charbarg", "/Ridad", "/Cassino"};
    return "GameInvitation" + LetterOf(mode) + games[static_cast<int>(gameType)];
}

QString AcceptedYourGameRequest(FriendMatchMode mode)
{
    return "AcceptedYourGameRequest" + LetterOf(mode);
}

QString ICreatedFriendGameRoom(const QString& roomName, FriendMatchMode mode)
{
    return roomName + '|' + RoomNotice(mode);
}

bool IsCommandChatMessage(const QString& text)
{
    const auto fields = text.split('|');
    const auto command = fields.value(fields.size() - 2);
    return playersCommands.contains(command) || chatBotsCommands.contains(command);
}

void ExecuteCommand(const QString& text, const QString& sender)
{
    const Received received{text.split('|'), sender};
    if (received.Fields.size() < 2)
        return;
    if (const auto effect = playersCommands.value(received.Command()))
        effect(received);
    else if (const auto botsEffect = chatBotsCommands.value(received.Command()); botsEffect && PhotonChatService::IsChatBot(sender))
        botsEffect(received);
}

} // namespace ChatCommands
