#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Economy/PlusMembershipFeature/Components.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Profile/GiftsFeature/Gifts.h"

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

bool IsAboutGifts(CoreEntity entity)
{
    const auto* message = entity.Find<OnlineMessageReceived>();
    return message && message->OpCode >= OpCodes::IngameGiftRequestDeclined && message->OpCode <= OpCodes::IngameGiftRequestSent;
}

void HearOpponentSystem(const std::vector<CoreEntity>& messages)
{
    const auto sender = Gifts::RoomOpponent();
    if (sender.isEmpty() || Gifts::RefusesOnEmergencyServer())
        return;
    for (const auto message : messages) {
        const auto& [opCode, payload] = message.Get<OnlineMessageReceived>();
        if (opCode == OpCodes::IngameGiftRequestAccepted || opCode == OpCodes::IngameGiftRequestDeclined)
            Gifts::ApplyAnswer(sender, opCode == OpCodes::IngameGiftRequestAccepted);
        else if (opCode == OpCodes::IngameSentActualGift && payload == sender)
            Gifts::ReceiveGift(sender);
        else if (opCode == OpCodes::IngameGiftRequestSent && payload == sender)
            core.Replace<GiftRequestReceived>(sender);
    }
}

void GiveSystem(CoreEntity gift)
{
    Gifts::Send(gift.Get<SendActualGift>().TargetsPlayfabId);
}

void TakeSystem(CoreEntity gift)
{
    core.Replace<MyReceivedGifts>(core.Get<MyReceivedGifts>().Number + 1);
    if (gift.Get<RecievedActualGift>().Type == GiftType::Plus) {
        core.Create<BoughtPlusMemberShip>(Gifts::PlusDays);
    } else {
        core.Create<IncreaseGem>(Gifts::Gems);
        Say({"100 الماس به الماس‌هایتان اضافه شد", "100 gems have been added to you", "تمت إضافة 100 ماسة لك"},
            {.Seconds = 4, .Color = Qt::green});
    }
}

struct GiftsFeature : Feature {
    GiftsFeature() : Feature("GiftsFeature")
    {
        AtStart<LoadCountersSystem>();
        React<Added<PlayerStatistics>, TakeStatisticsSystem>(Holding<Backend, PlayerStatistics>);
        React<Added<OnlineMessageReceived>, HearOpponentSystem>(IsAboutGifts);
        React<Added<SendActualGift>, GiveSystem>();
        React<Added<RecievedActualGift>, TakeSystem>();
        React<Added<MyCurrentGiftsStock, MyNumberOfGiftsToOtherPlayers, MyReceivedGifts>, SaveCountersSystem>();
    }
};

const AllFeature::Registration<GiftsFeature> registration;

} // namespace
