/*
 * Drives a second player through a `Peer` that is connected to the test server's room port. `Act`
 * is the entry point: it first looks for a new room of the player, and then, every 2 to 40 seconds
 * of journal time, connects, acts in a room or acts outside one. Whispers take another path: the
 * callback that `Connect` installs passes them to `AnswerWhisper` as they arrive. The random
 * choices come from the `Dice` shared with the rest of the walk, so an added or reordered draw
 * changes all later steps of a seed.
 */
#include "Tests/Harness/Soak/Companion.h"

#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Chat/PhotonChatFeature/ChatCommands.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"

namespace {

constexpr auto companionsDevice = "device-of-Roya";

} // namespace

Companion::Companion(TestServer& server, Dice& dice, Journal& journal) : _server(server), _dice(dice), _journal(journal)
{
    // Both backends get a profile, because `Id` picks the account by the backend that is current
    // when it is called.
    server.PlayFab().SetPlayer(server.PlayFab().FindOrCreatePlayer(companionsDevice), "DisplayName", "Roya");
    server.Nakama().SetProfile(server.Nakama().FindOrCreatePlayer(companionsDevice), "Roya", "1001|1000|0");
}

QString Companion::Id() const
{
    const auto isOnNakama = BackendService::CurrentBackend() == MyCurrentBackend::Nakama;
    return isOnNakama ? _server.Nakama().FindOrCreatePlayer(companionsDevice) : _server.PlayFab().FindOrCreatePlayer(companionsDevice);
}

void Companion::Act()
{
    // This comes before the time check, so that the companion notices a new room without waiting
    // for its next action.
    if (_peer && _peer->IsConnected())
        JoinPlayersRoom();
    if (_journal.Seconds < _nextActionTime)
        return;
    _nextActionTime = _journal.Seconds + _dice.Between(2, 40);
    // The ids differ after a change of the current backend. The peer then still uses the account
    // of the former backend and has to be replaced.
    if (!_peer || !_peer->IsConnected() || _peer->Id != Id())
        Connect();
    else if (_peer->IsInRoom())
        ActInRoom();
    else
        ActOutsideRoom();
}

void Companion::Connect()
{
    _peer.emplace(Id(), _server.Port(Local::Ports::Rooms));
    _peer->KeepsMessages = false;
    _peer->OnMessage = [this](const VlmNetworkMessage& message) {
        // `WhisperToPlayer` ends its texts with the companion's id, so this keeps the companion
        // from answering itself.
        if (message.keyCode == VlmKeyCodes::Whisper && !message.content.endsWith(_peer->Id))
            AnswerWhisper(message.content);
    };
    _peer->Subscribe();
    _peer->SetStatus(1000);
}

void Companion::JoinPlayersRoom()
{
    if (!VelloranMirror::InRoom() || !VelloranMirror::CurrentRoom()->IsOpen() || _peer->IsInRoom())
        return;
    const auto name = VelloranMirror::CurrentRoom()->Name;
    // The name is stored before the dice are thrown, so the companion decides once per room. One
    // room in five is ignored, and later calls with the same name return without a throw.
    if (std::exchange(_knownRoom, name) == name || _dice.OneIn(5))
        return;
    _journal.Note("Roya looks for the player's room");
    _peer->Variant = _server.Rooms().RoomPropertiesOf(BackendService::LocalId()).value("GameVariant");
    _peer->ThinkingTime = _dice.Between(0.1f, 2);
    _peer->MakesMoves = true;
    _peer->JoinRoom(name);
}

void Companion::ActOutsideRoom()
{
    const auto mode = _dice.OneOf({FriendMatchMode::Quick, FriendMatchMode::Quick, FriendMatchMode::Standard});
    // Eight of the 24 numbers have a case of their own. The other 16, two in three, lead to a chat
    // message.
    switch (_dice.Below(24)) {
    case 0:
        return WhisperToPlayer(ChatCommands::GameInvitation(mode, TypeOfGame::Charbarg));
    case 1:
        return WhisperToPlayer(_dice.OneOf({ChatCommands::GiftRequestSent, ChatCommands::GiftRequestSent, ChatCommands::RemoveMeRequest}));
    case 2:
    case 3:
        return WhisperToPlayer(_dice.OneOf<QString>({"سلام", "Shall we play?", "sticker┼10"}));
    case 4:
        _journal.Note("Roya asks to be a friend");
        return _server.Nakama().AddFriend(_server.Nakama().FindOrCreatePlayer(companionsDevice), _server.MyNakamaId());
    case 5:
    case 6:
        _journal.Note("Roya opens a room");
        _peer->TableMode = "OnlineQuickMatch";
        _peer->Variant = "1QM";
        _peer->MakesMoves = true;
        return _peer->Search();
    case 7:
        return _peer->SetStatus(_dice.OneIn(2) ? 1000 : 1000 + _dice.Below(16));
    default:
        return _peer->Say("R%X\u06511003\u06510\u0651Gold%Roya%0%9:5:30%" + _dice.OneOf<QString>({"سلام 😀", "Who plays?", "<b>hi</b>"}));
    }
}

void Companion::ActInRoom()
{
    // Alone, the companion leaves with a probability of one in three and otherwise waits, because
    // 1 and 2 have no case. With an opponent, it leaves once in 40 actions, and 3 to 10 select the
    // disturbances below.
    const auto isAlone = !_peer->Room.contains("Start");
    switch (_dice.Below(isAlone ? 3 : 40)) {
    case 0:
        _journal.Note("Roya leaves");
        return _peer->Leave();
    case 3:
        _journal.Note("Roya vanishes");
        return _peer->Vanish();
    case 4:
        _journal.Note("Roya stops playing");
        // This lasts until the companion joins, opens or creates another room, which sets the flag
        // again.
        _peer->MakesMoves = false;
        return;
    case 5:
    case 6:
    case 7:
        _journal.Note("Roya asks the opponent to be a friend");
        return _peer->SendInRoom(_dice.OneOf({OpCodes::IngameFriendRequest, OpCodes::IngameFriendRequestAccepted}), _peer->Id);
    case 8:
    case 9:
    case 10: {
        // The code and the payload are drawn independently, so the application also receives
        // payloads that don't suit the code.
        const auto opCode = _dice.Below(20);
        const auto payload = _dice.OneOf<QString>({"10", "Well played", "Mute", "", "1-2-3"});
        _journal.Note(QString("Roya sends op %1: %2").arg(opCode).arg(payload));
        return _peer->SendInRoom(opCode, payload);
    }
    }
}

void Companion::AnswerWhisper(const QString& whisper)
{
    const auto mode = whisper.contains("/S") ? FriendMatchMode::Standard : FriendMatchMode::Quick;
    const auto isWilling = !_dice.OneIn(4);
    // One whisper in eight gets no answer. Willingness is drawn before this, so an ignored whisper
    // uses up the same two draws.
    if (_dice.OneIn(8))
        return;
    if (whisper.startsWith("GameInvitation")) {
        WhisperToPlayer(isWilling ? ChatCommands::AcceptedYourGameRequest(mode) : ChatCommands::DeclinedYourGameRequest);
    } else if (whisper.startsWith("AcceptedYourGameRequest") && !_peer->IsInRoom()) {
        // The companion requests the room before whispering its number, because the player can act
        // on the number as soon as it arrives.
        const auto room = QString::number(ChatCommands::FirstFriendsRoom + _dice.Below(1'000'000));
        _peer->TableMode = mode == FriendMatchMode::Quick ? "FriendsQuickMatch" : "FriendsStandardMatch";
        _peer->Variant = mode == FriendMatchMode::Quick ? "1FQM" : "1FSM";
        _peer->MakesMoves = true;
        _peer->CreateRoom(room);
        WhisperToPlayer(ChatCommands::ICreatedFriendGameRoom(room, mode));
    } else if (whisper.startsWith(ChatCommands::GiftRequestSent)) {
        WhisperToPlayer(isWilling ? ChatCommands::GiftRequestAccepted : ChatCommands::GiftRequestDeclined);
    } else if (whisper.startsWith(ChatCommands::GiftRequestAccepted)) {
        WhisperToPlayer(ChatCommands::SentActualGift);
    }
}

// Needs a peer, so it may run only after `Connect`. The id after the last '|' is what the filter
// in `Connect` looks for.
void Companion::WhisperToPlayer(const QString& text)
{
    _journal.Note("Roya writes " + text);
    _peer->Whisper(BackendService::LocalId(), text + '|' + _peer->Id);
}
