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

/// The paid message that is on its way.
struct UnheardMessage {
    using Kind = Core<Unique>;
    VlmNetworkMessage Message;
};

constexpr auto stakeKey = "GemsForUnheardMessage";
constexpr double patience = 15;

void GiveUp()
{
    core.Destroy<UnheardMessage>();
    PaidMessages::RefundUnconfirmed();
    Say({"پیام فرستاده نشد و الماس‌های شما برگشت.", "The message was not sent. Your gems are back.",
            "لم يتم إرسال الرسالة، وعاد إليك الماس."},
        {.Seconds = 4});
}

/// Sends the message once. If nobody confirms it, it isn't repeated, as the room may have heard it: the gems come back.
Routine Deliver(VlmNetworkMessage message, std::function<void()> onHeard)
{
    const LoadingHold loading;
    const auto isLate = [end = Clock::Now() + patience] { return Clock::Now() >= end; };
    PhotonChatService::EnterPublicRoom();
    co_await Until([=] { return PhotonChatService::IsInPublicRoom() || isLate(); });
    if (!PhotonChatService::IsInPublicRoom())
        co_return GiveUp();
    core.Replace<UnheardMessage>(message);
    VelloranMirror::Send(message);
    co_await Until([=] { return !core.Has<UnheardMessage>() || !PhotonChatService::IsInPublicRoom() || isLate(); });
    if (core.Has<UnheardMessage>())
        co_return GiveUp();
    Preferences::Delete(stakeKey);
    onHeard();
}

} // namespace

void PaidMessages::Send(int keyCode, const QString& content, int price, std::function<void()> onHeard)
{
    if (ChatBan::IsActive())
        return ChatBan::SayBanned(core.Get<ForceMute>());
    if (!IsRoomOpenOrSayWhy(7))
        return;
    const VlmNetworkMessage message{content, "Global", BackendService::LocalId(), VelloranMirrorService::PublicRoomChannel(), keyCode};
    const auto deliver = [=] {
        Preferences::Set(stakeKey, price);
        Deliver(message, onHeard).Detach();
    };
    MarketsService::instance().PurchaseItemFromPlayfabWithGem(deliver, price);
}

void PaidMessages::Acknowledge(const QString& sender, const QString& content)
{
    const auto* unheard = core.Find<UnheardMessage>();
    if (!unheard)
        return;
    const auto& message = unheard->Message;
    const auto isHeard = message.keyCode == VlmKeyCodes::RequestMiniGame ? PhotonChatService::IsChatBot(sender)
                                                                         : sender == message.sender && content == message.content;
    if (isHeard)
        core.Destroy<UnheardMessage>();
}

void PaidMessages::RefundUnconfirmed()
{
    if (!Preferences::Has(stakeKey))
        return;
    core.Create<IncreaseGem>(Preferences::Int(stakeKey));
    Preferences::Delete(stakeKey);
}
