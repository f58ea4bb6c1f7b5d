#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Chat/PhotonChatFeature/ChatCommands.h"
#include "Features/Chat/PhotonChatFeature/Components.h"
#include "Features/Chat/PhotonChatFeature/PhotonChatService.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Economy/PlusMembershipFeature/Components.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Profile/GiftsFeature/Gifts.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"

namespace {

void LoadCountersSystem()
{
    Gifts::TakeCounters([](const QString& name) { return Preferences::Int(name); });
}

void TakeStatisticsSystem(CoreEntity backend)
{
    Gifts::TakeCounters([&](const QString& name) { return backend.Get<PlayerStatistics>().value.value(name); });
}

void SaveCountersSystem()
{
    Preferences::Set("GiftsStock", core.Get<MyCurrentGiftsStock>().Number);
    Preferences::Set("GiftsGiven", core.Get<MyNumberOfGiftsToOtherPlayers>().Number);
    Preferences::Set("GiftsReceived", core.Get<MyReceivedGifts>().Number);
}

template <class Counter>
void Count(int change)
{
    core.Replace<Counter>(core.Get<Counter>().Number + change);
}

// The handshake: request, answer, delivery.

bool RefusesOnEmergencyServer()
{
    if (Gifts::IsOnEmergencyServerOnly())
        Say({"با اتصال به سرور اورژانسی نمی توانید هدیه ارسال کنید", "you can not send gifts while only connected to the emergency server!",
                "خطأ!"},
            2);
    return Gifts::IsOnEmergencyServerOnly();
}

/// In the room if that player sits across the table, else in private. Once there is a result, either may leave the room.
void Tell(const QString& player, const char* command, quint8 opCode, const QString& payload)
{
    if (!core.Is<OnMainMenu>() && player == Gifts::RoomOpponent() && game.Count<Winner>() == 0)
        core.Create<SendOnlineMessage>(opCode, payload);
    else
        PhotonChatService::SendMessageToUser(player, command);
}

void Offer(const QString& player)
{
    if (core.Get<MyCurrentGiftsStock>().Number < 1)
        core.Create<NotEnoughGifts>();
    else if (!RefusesOnEmergencyServer())
        core.Replace<GiftRequestSent>(player);
}

void CreateGiftRequestSentWithOnFriendChosendToSendGiftClickedSystem(CoreEntity chosen)
{
    core.Remove<GiftRequestSent>();
    core.Remove<GiftRequestReceived>();
    Offer(chosen.Get<OnlineFriend>().FriendPlayfabId);
}

void CreateGiftRequestSentWithOnOpponentChosenToSendGiftClickedSystem(CoreEntity click)
{
    Offer(click.Get<OnOpponentChosenToSendGiftClicked>().PlayfabId);
}

void SendGiftRequestSystem(CoreEntity request)
{
    Tell(request.Get<GiftRequestSent>().TargetsPlayfabId, ChatCommands::GiftRequestSent, OpCodes::IngameGiftRequestSent,
        BackendService::LocalId());
}

bool IsAboutGifts(CoreEntity entity)
{
    const auto* message = entity.Find<OnlineMessageReceived>();
    return message && message->OpCode >= OpCodes::IngameGiftRequestDeclined && message->OpCode <= OpCodes::IngameGiftRequestSent;
}

void CreateAllGiftRequestsWithOnlineMessageReceivedSystem(const std::vector<CoreEntity>& messages)
{
    const auto sender = Gifts::RoomOpponent();
    if (sender.isEmpty() || RefusesOnEmergencyServer())
        return;
    for (const auto message : messages) {
        const auto& [opCode, payload] = message.Get<OnlineMessageReceived>();
        if (opCode == OpCodes::IngameGiftRequestAccepted || opCode == OpCodes::IngameGiftRequestDeclined)
            Gifts::TakeAnswer(sender, opCode == OpCodes::IngameGiftRequestAccepted);
        else if (opCode == OpCodes::IngameSentActualGift && payload == sender)
            Gifts::TakeDelivery(sender);
        else if (opCode == OpCodes::IngameGiftRequestSent && payload == sender)
            core.Replace<GiftRequestReceived>(sender);
    }
}

void PreselectPlusWithGiftRequestReceivedSystem()
{
    core.Replace<AcceptingGiftType>(GiftType::Plus);
}

void SendGiftRequestAcceptedSystem()
{
    if (const auto* request = core.Find<GiftRequestReceived>(); request && !RefusesOnEmergencyServer()) {
        core.Create<AcceptedGiftSender>(request->FromPlayfabId, core.Get<AcceptingGiftType>().Type);
        Tell(request->FromPlayfabId, ChatCommands::GiftRequestAccepted, OpCodes::IngameGiftRequestAccepted, request->FromPlayfabId);
    }
    core.Remove<GiftRequestReceived>();
}

void SendGiftRequestDeclinedSystem()
{
    if (const auto* request = core.Find<GiftRequestReceived>())
        Tell(request->FromPlayfabId, ChatCommands::GiftRequestDeclined, OpCodes::IngameGiftRequestDeclined, request->FromPlayfabId);
    core.Remove<GiftRequestReceived>();
}

void CreateSendActualGiftSystem()
{
    if (const auto* request = core.Find<GiftRequestSent>())
        core.Create<SendActualGift>(request->TargetsPlayfabId);
}

void SendActualGiftSystem(CoreEntity gift)
{
    Tell(gift.Get<SendActualGift>().TargetsPlayfabId, ChatCommands::SentActualGift, OpCodes::IngameSentActualGift,
        BackendService::LocalId());
    Count<MyCurrentGiftsStock>(-1);
    Count<MyNumberOfGiftsToOtherPlayers>(1);
}

void RemoveGiftRequestSentSystem()
{
    core.Remove<GiftRequestSent>();
}

void ConsumeGiftWithActualGiftReceivedSystem(CoreEntity gift)
{
    Count<MyReceivedGifts>(1);
    if (gift.Get<RecievedActualGift>().Type == GiftType::Plus) {
        core.Create<BoughtPlusMemberShip>(Gifts::PlusDays);
    } else {
        core.Create<IncreaseGem>(Gifts::Gems);
        Say({"100 الماس به المسهایتان شما اضافه شد", "100 gems have been added to you", "تمت إضافة 100 ماسة لك"}, 4, Qt::green);
    }
}

struct GiftsFeature : Feature {
    GiftsFeature() : Feature("GiftsFeature")
    {
        AtStart<LoadCountersSystem>();
        React<Added<PlayerStatistics>, TakeStatisticsSystem>(Holding<Backend, PlayerStatistics>);
        React<Added<OnFriendChosenToSendGiftClicked>, CreateGiftRequestSentWithOnFriendChosendToSendGiftClickedSystem>();
        React<Added<OnOpponentChosenToSendGiftClicked>, CreateGiftRequestSentWithOnOpponentChosenToSendGiftClickedSystem>();
        React<Added<GiftRequestSent>, SendGiftRequestSystem>();
        React<Added<OnlineMessageReceived>, CreateAllGiftRequestsWithOnlineMessageReceivedSystem>(IsAboutGifts);
        React<Added<GiftRequestReceived>, PreselectPlusWithGiftRequestReceivedSystem>();
        React<Added<OnGiftRequestReceivedAcceptClicked>, SendGiftRequestAcceptedSystem>();
        React<Added<OnGiftRequestReceivedDeclinedClicked>, SendGiftRequestDeclinedSystem>();
        React<Added<TargetAcceptedGiftRequest>, CreateSendActualGiftSystem>();
        React<Added<SendActualGift>, SendActualGiftSystem>();
        React<Added<TargetAcceptedGiftRequest, TargetDeclinedGiftRequest>, RemoveGiftRequestSentSystem>();
        React<Added<RecievedActualGift>, ConsumeGiftWithActualGiftReceivedSystem>();
        React<Added<MyCurrentGiftsStock, MyNumberOfGiftsToOtherPlayers, MyReceivedGifts>, SaveCountersSystem>();
    }
};

const AllFeature::Place<GiftsFeature> place;

} // namespace
