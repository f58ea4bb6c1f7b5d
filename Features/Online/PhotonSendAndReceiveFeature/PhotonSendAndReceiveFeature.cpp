#include "Features/AllFeature.h"
#include "Features/Chat/IngameChatFeature/Components.h"
#include "Features/Chat/StickerFeature/Components.h"
#include "Features/Chat/StickerFeature/Stickers.h"
#include "Features/Common/DestroyFeature/Components.h"
#include "Features/Common/GameModes/Components.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Common/SharedServices/WholeNumbers.h"
#include "Features/Common/TimerFeature/Components.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Online/PhotonCallBacksFeature/Components.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/CollectFeature/Components.h"
#include "Features/Table/DroppingFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"

#include <optional>

static void SendMyMetaDataAs(const QString& role)
{
    DebugService::LogError("sending meta as " + role);
    core.Create<SendOnlineMessage>(OpCodes::MetaData, VelloranMirror::GetMetaData());
}

/// This device is the `Client` and has sent the player's data to the opponent. Set on the entity of `InPhotonMultiplayerRoom` until the
/// player leaves the room.
struct IntroducedToOpponent {
    using Kind = Core<>;
};

static void SendMyMetaDataAsClientToOpponentWithOnlineMessageReceivedSystem()
{
    const auto room = core.Holder<InPhotonMultiplayerRoom>();
    if (!room || !core.Is<Client>() || room.Is<IntroducedToOpponent>())
        return;
    room.Set<IntroducedToOpponent>();
    SendMyMetaDataAs("client");
}

static void SendMyMetaDataAsServerToOpponentWithPlayerEnteredRoomSystem()
{
    if (core.Is<Server>())
        SendMyMetaDataAs("server");
}

/// Sends the dropped card to the opponent. At present, this has no effect, because it only happens in online matches against the computer.
/// In matches between people, the server moves the cards (see `MirrorOnlineFeature/Moves.cpp`).
static void SendDropMessageSystem(GameEntity drop)
{
    const auto [cardId, seat] = drop.Get<LastDroppedCard>();
    if (seat == Seats::LocalId() && GameModes::CurrentMode() != GameMode::OfflineMatch)
        core.Create<SendOnlineMessage>(OpCodes::Drop, QString("%1-%2").arg(cardId).arg(seat));
}

static void SendEmojiSystem(CoreEntity request)
{
    if (!core.Is<OnlineMatchVsBot>())
        core.Create<SendOnlineMessage>(OpCodes::Sticker, QString::number(request.Get<SendEmoji>().Id));
}

static void SendCollectMessageSystem(GameEntity capture)
{
    if (!Seats::IsLocalInTurn() || GameModes::CurrentMode() == GameMode::OfflineMatch)
        return;
    core.Create<SendOnlineMessage>(OpCodes::Collect, capture.Get<SendWonByPlayerMessage>().CardsIds);
    capture.Set<Destroyed>();
}

static void SendOnlineMessageSystem(CoreEntity request)
{
    const auto& [opCode, message] = request.Get<SendOnlineMessage>();
    VelloranMirror::SendInRoomMessage(QString::number(opCode) + "Æ" + message);
    DebugService::Log(QString("This is the sent message: (%1) %2").arg(QString::number(opCode), message));
    request.Destroy();
}

static const QString& PayloadOf(CoreEntity message)
{
    return message.Get<OnlineMessageReceived>().Message;
}

static void OnMatchmakingFirstCountdownTimerReceived()
{
    if (core.Is<Client>())
        core.Holder<OpponentWanted>().Set<MatchMakingFirstCountdownTimer>();
}

/// Returns whether the message is a card move of this type that this device must apply. At present, always returns false. In matches
/// between people, the server moves the cards. In matches against the computer, the player receives no such messages.
template <quint8 OpCode>
static bool IsCardMoveToApply(CoreEntity message)
{
    return HasOpCode<OpCode>(message) && GameModes::IsOfflineOrBot();
}

static void OnDropReceivedSystem(CoreEntity message)
{
    const auto fields = PayloadOf(message).split('-');
    const auto card = Cards::WithId(fields.first().toInt());
    if (const auto seat = WholeNumber(fields.value(1)); seat && !card.Has<DroppedCard>())
        card.Replace<ShouldGetDroppedOnProperFrame>(*seat);
}

static void OnChosenReceivedSystem(CoreEntity message)
{
    if (const auto card = Cards::WithId(PayloadOf(message).toInt()); !card.Is<ChosenForCollect>())
        card.Set<ShouldGetChosenForCollectOnProperFrame>();
}

static void OnUnchosenReceivedSystem(CoreEntity message)
{
    Cards::WithId(PayloadOf(message).toInt()).Remove<ChosenForCollect>();
}

static void OnWonByPlayerMessageReceivedActionSystem(CoreEntity message)
{
    const auto ids = PayloadOf(message).split('-');
    const auto winningSeat = Seats::IdInTurn() == 2 ? 2 : 1;
    for (int position = 0; const auto& id : ids)
        Cards::WithId(id.toInt()).Replace<WonByPlayerCard>(winningSeat, position++, static_cast<int>(ids.size()));
    message.Destroy();
}

static void OnEmojiReceivedSystem(CoreEntity message)
{
    const auto id = WholeNumber(PayloadOf(message));
    if (id && Stickers::MayBeShown(*id) && !core.Is<SelfIngameChatMute>())
        core.Create<RecievedEmoji>(*id, 0);
}

/// Sends each `SendOnlineMessage` to the opponent, and handles some of the received messages, such as stickers.
struct PhotonSendAndReceiveFeature : Feature {
    PhotonSendAndReceiveFeature() : Feature("PhotonSendAndReceiveFeature")
    {
        using Received = Added<OnlineMessageReceived>;
        React<Received, SendMyMetaDataAsClientToOpponentWithOnlineMessageReceivedSystem>(HasOpCode<OpCodes::MetaData>);
        React<Added<OnPlayerEnteredRoom>, SendMyMetaDataAsServerToOpponentWithPlayerEnteredRoomSystem>();
        React<Added<LastDroppedCard>, SendDropMessageSystem>();
        React<Added<SendEmoji>, SendEmojiSystem>();
        React<Added<SendWonByPlayerMessage>, SendCollectMessageSystem>();
        React<Added<SendOnlineMessage>, SendOnlineMessageSystem>();
        React<Received, OnMatchmakingFirstCountdownTimerReceived>(HasOpCode<OpCodes::FirstMatchmakingTimer>);
        React<Received, OnDropReceivedSystem>(IsCardMoveToApply<OpCodes::Drop>);
        React<Received, OnChosenReceivedSystem>(IsCardMoveToApply<OpCodes::Chosen>);
        React<Received, OnUnchosenReceivedSystem>(IsCardMoveToApply<OpCodes::Unchosen>);
        React<Received, OnWonByPlayerMessageReceivedActionSystem>(IsCardMoveToApply<OpCodes::Collect>);
        React<Received, OnEmojiReceivedSystem>(HasOpCode<OpCodes::Sticker>);
    }
};

static const AllFeature::Registration<PhotonSendAndReceiveFeature> registration;
