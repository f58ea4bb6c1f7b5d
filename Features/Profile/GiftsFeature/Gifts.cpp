#include "Features/Profile/GiftsFeature/Gifts.h"

#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"

void Gifts::TakeCounters(const std::function<int(const QString& name)>& valueOf)
{
    core.Replace<MyCurrentGiftsStock>(valueOf("GiftsStock"));
    core.Replace<MyNumberOfGiftsToOtherPlayers>(valueOf("GiftsGiven"));
    core.Replace<MyReceivedGifts>(valueOf("GiftsReceived"));
}

bool Gifts::IsOnEmergencyServerOnly()
{
    return !BackendService::IsLoggedIn() && BackendService::IsAlternativeUp();
}

QString Gifts::RoomOpponent()
{
    if (const auto* room = VelloranMirror::CurrentRoom())
        for (const auto& player : room->playersInRoom)
            if (player.uniqueId != VelloranMirror::GetSelfUniqueId())
                return player.uniqueId;
    return {};
}

void Gifts::TakeAnswer(const QString& sender, bool isAccepted)
{
    const auto* request = core.Find<GiftRequestSent>();
    if (!request || request->TargetsPlayfabId != sender)
        return;
    // The first answer holds.
    if (core.Count<TargetAcceptedGiftRequest>() + core.Count<TargetDeclinedGiftRequest>() == 0)
        isAccepted ? core.Create<TargetAcceptedGiftRequest>() : core.Create<TargetDeclinedGiftRequest>();
}

void Gifts::TakeDelivery(const QString& sender)
{
    for (const auto awaited : core.All<AcceptedGiftSender>())
        if (const auto [id, type] = awaited.Get<AcceptedGiftSender>(); id == sender) {
            awaited.Destroy();
            return void(core.Create<RecievedActualGift>(id, type));
        }
}
