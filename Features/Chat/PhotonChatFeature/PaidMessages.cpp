/*
 * Sends a message to the public room against gems and gives the gems back if no confirmation
 * arrives in time. After the purchase, `Deliver` enters the room, marks the message as
 * unconfirmed, sends it and waits. `Acknowledge` signals success by destroying that mark. The
 * price stays in the preferences until the message is confirmed or refunded, so it outlives the
 * process.
 */
#include "Features/Chat/PhotonChatFeature/PaidMessages.h"

#include "Engine/Clock.h"
#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Chat/ChatRoomFeature/ChatRoomFeature.h"
#include "Features/Chat/IngameChatFeature/ChatBan.h"
#include "Features/Chat/PhotonChatFeature/PhotonChatService.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Economy/ShopFeature/MarketsService.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"

namespace {

// Exists from just before the sending until the confirmation or the refund. `Deliver` reads its
// absence as success.
struct UnconfirmedMessage {
    using Kind = Core<Unique>;
    VlmNetworkMessage Message;
};

constexpr auto paidGemsKey = "GemsForUnheardMessage";
constexpr double secondsToDeliver = 15;

void RefundAndSaySo()
{
    // Once the mark is gone, an echo that arrives late finds nothing to confirm.
    core.Destroy<UnconfirmedMessage>();
    PaidMessages::RefundUnconfirmed();
    Say({"پیام فرستاده نشد و الماس‌های شما برگشت.", "The message was not sent. Your gems are back.",
            "لم يتم إرسال الرسالة، وعاد إليك الماس."},
        {.Seconds = 4});
}

/// Sends a message that was paid for with gems. If the message isn't confirmed, refunds the gems. Doesn't resend the message, because the
/// room may have received it.
Routine Deliver(VlmNetworkMessage message, std::function<void()> onDelivered)
{
    const LoadingHold loading;
    // Entering the room and waiting for the confirmation share this one deadline. If entering
    // takes 10 seconds, 5 remain for the confirmation.
    const auto isLate = [end = Clock::Now() + secondsToDeliver] { return Clock::Now() >= end; };
    PhotonChatService::EnterPublicRoom();
    co_await Until([=] { return PhotonChatService::IsInPublicRoom() || isLate(); });
    if (!PhotonChatService::IsInPublicRoom())
        co_return RefundAndSaySo();
    // The mark must exist before the message goes out, or `Acknowledge` would have nothing to
    // match the echo against.
    core.Replace<UnconfirmedMessage>(message);
    VelloranMirror::Send(message);
    const auto isConfirmed = [] { return !core.Has<UnconfirmedMessage>(); };
    // A lost connection also ends the wait early, because `PhotonChatService` then clears its
    // channels.
    co_await Until([=] { return isConfirmed() || !PhotonChatService::IsInPublicRoom() || isLate(); });
    if (!isConfirmed())
        co_return RefundAndSaySo();
    // If the price stayed stored, the next startup would refund a delivered message.
    Preferences::Delete(paidGemsKey);
    onDelivered();
}

} // namespace

void PaidMessages::Send(int keyCode, const QString& content, int price, std::function<void()> onDelivered)
{
    // Both checks come before the purchase, so a refused message costs nothing.
    if (ChatBan::IsActive())
        return ChatBan::SayBanned(core.Get<ForceMute>());
    if (!IsRoomOpenOrSayWhy(RoomVisit::PaidMessage))
        return;
    const VlmNetworkMessage message{content, "Global", BackendService::LocalId(), VelloranMirrorService::PublicRoomChannel(), keyCode};
    const auto deliver = [=] {
        // The price is stored before the delivery starts, so that a refund is still possible if
        // the application ends during the wait.
        Preferences::Set(paidGemsKey, price);
        Deliver(message, onDelivered).Detach();
    };
    MarketsService::instance().PurchaseItemFromPlayfabWithGem(deliver, price);
}

void PaidMessages::Acknowledge(const QString& sender, const QString& content)
{
    const auto* unconfirmed = core.Find<UnconfirmedMessage>();
    if (!unconfirmed)
        return;
    const auto& message = unconfirmed->Message;
    const auto isReturned = sender == message.sender && content == message.content;
    const auto isAskingForGame = message.keyCode == VlmKeyCodes::RequestMiniGame;
    const auto isConfirmed = isAskingForGame ? PhotonChatService::IsChatBot(sender) : isReturned;
    if (isConfirmed)
        core.Destroy<UnconfirmedMessage>();
}

void PaidMessages::RefundUnconfirmed()
{
    if (!Preferences::Has(paidGemsKey))
        return;
    // Deleting the key afterwards makes a second call do nothing, so a price of 20 is returned
    // once.
    core.Create<IncreaseGem>(Preferences::Int(paidGemsKey));
    Preferences::Delete(paidGemsKey);
}
