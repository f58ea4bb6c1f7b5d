/*
 * Connects events to the functions in `Gifts`. Counters are loaded from the preferences at the
 * start, overwritten when statistics arrive, and saved after each change. Messages from the match
 * room become answers, offers or gifts; an accepted offer leads to `SendActualGift` and a received
 * gift to `RecievedActualGift`, which the last systems carry out.
 */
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
    Gifts::ApplyCounters([](const QString& name) { return Preferences::Int(name); });
}

void ApplyStatisticsSystem(CoreEntity backend)
{
    Gifts::ApplyCounters([&](const QString& name) { return backend.Get<PlayerStatistics>().value.value(name); });
}

void SaveCountersSystem()
{
    Preferences::Set("GiftsStock", core.Get<MyCurrentGiftsStock>().Number);
    Preferences::Set("GiftsGiven", core.Get<MyNumberOfGiftsToOtherPlayers>().Number);
    Preferences::Set("GiftsReceived", core.Get<MyReceivedGifts>().Number);
}

// Compares a range, so the op codes for gifts must stay between these two. A code outside it never
// reaches `HandleOpponentsMessagesSystem`.
bool IsAboutGifts(CoreEntity entity)
{
    const auto* message = entity.Find<OnlineMessageReceived>();
    return message && message->OpCode >= OpCodes::IngameGiftRequestDeclined && message->OpCode <= OpCodes::IngameGiftRequestSent;
}

void HandleOpponentsMessagesSystem(const std::vector<CoreEntity>& messages)
{
    // The sender is taken from the room, and the id in a message is only compared with it.
    const auto sender = Gifts::RoomOpponent();
    if (sender.isEmpty() || !Gifts::AreGiftsPossibleOrSayWhy())
        return;
    for (const auto message : messages) {
        const auto& [opCode, giverId] = message.Get<OnlineMessageReceived>();
        // Offers and gifts carry the id of the giver, who is the sender. Answers carry the id of
        // the player who made the offer, so they aren't checked against this.
        const auto isFromGiver = giverId == sender;
        if (opCode == OpCodes::IngameGiftRequestAccepted)
            Gifts::ApplyAnswer(sender, Gifts::Response::Accepted);
        else if (opCode == OpCodes::IngameGiftRequestDeclined)
            Gifts::ApplyAnswer(sender, Gifts::Response::Declined);
        else if (opCode == OpCodes::IngameSentActualGift && isFromGiver)
            Gifts::ReceiveGift(sender);
        else if (opCode == OpCodes::IngameGiftRequestSent && isFromGiver)
            core.Replace<GiftRequestReceived>(sender);
    }
}

void DeliverGiftSystem(CoreEntity gift)
{
    Gifts::DeliverTo(gift.Get<SendActualGift>().TargetsPlayfabId);
}

// Replacing the counter also triggers `SaveCountersSystem`, so nothing has to be saved here.
void ApplyReceivedGiftSystem(CoreEntity gift)
{
    core.Replace<MyReceivedGifts>(core.Get<MyReceivedGifts>().Number + 1);
    if (gift.Get<RecievedActualGift>().Type == GiftType::Plus) {
        core.Create<BoughtPlusMemberShip>(Gifts::PlusDays);
    } else {
        core.Create<IncreaseGem>(Gifts::Gems);
        // The amount is written out in the text, so it has to change together with `Gifts::Gems`.
        Say({"100 الماس به الماس‌هایتان اضافه شد", "100 gems have been added to you", "تمت إضافة 100 ماسة لك"},
            {.Seconds = 4, .Color = Qt::green});
    }
}

struct GiftsFeature : Feature {
    GiftsFeature() : Feature("GiftsFeature")
    {
        AtStart<LoadCountersSystem>();
        React<Added<PlayerStatistics>, ApplyStatisticsSystem>(Holding<Backend, PlayerStatistics>);
        React<Added<OnlineMessageReceived>, HandleOpponentsMessagesSystem>(IsAboutGifts);
        React<Added<SendActualGift>, DeliverGiftSystem>();
        React<Added<RecievedActualGift>, ApplyReceivedGiftSystem>();
        // A change to one counter saves all three.
        React<Added<MyCurrentGiftsStock, MyNumberOfGiftsToOtherPlayers, MyReceivedGifts>, SaveCountersSystem>();
    }
};

const AllFeature::Registration<GiftsFeature> registration;

} // namespace
