#include "Features/Profile/GiftsFeature/Gifts.h"

#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Chat/ChatRoomFeature/Components.h"
#include "Features/Chat/ChatRoomFeature/PublicChatRoomService.h"
#include "Features/Chat/PhotonChatFeature/ChatCommands.h"
#include "Features/Chat/PhotonChatFeature/PhotonChatService.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"

namespace Gifts {

void ApplyCounters(const std::function<int(const QString& name)>& valueOf)
{
    core.Replace<MyCurrentGiftsStock>(valueOf("GiftsStock"));
    core.Replace<MyNumberOfGiftsToOtherPlayers>(valueOf("GiftsGiven"));
    core.Replace<MyReceivedGifts>(valueOf("GiftsReceived"));
}

bool IsOnEmergencyServerOnly()
{
    return !BackendService::IsLoggedIn() && BackendService::IsAlternativeUp();
}

bool AreGiftsPossibleOrSayWhy()
{
    const auto arePossible = !IsOnEmergencyServerOnly();
    if (!arePossible)
        Say({"با اتصال به سرور اورژانسی نمی توانید هدیه ارسال کنید", "you can not send gifts while only connected to the emergency server!",
                "خطأ!"},
            {.Seconds = 2});
    return arePossible;
}

QString RoomOpponent()
{
    if (const auto* room = VelloranMirror::CurrentRoom())
        for (const auto& player : room->playersInRoom)
            if (player.uniqueId != VelloranMirror::GetSelfUniqueId())
                return player.uniqueId;
    return {};
}

/// Returns whether `player` is the opponent and can receive messages in the room. Once the match has a result, the opponent may have left
/// the room.
static bool IsReachableInRoom(const QString& player)
{
    return !core.Is<OnMainMenu>() && player == RoomOpponent() && game.Count<Winner>() == 0;
}

static void SendInRoomOrPrivately(const QString& player, const char* command, quint8 opCode, const QString& payload)
{
    if (IsReachableInRoom(player))
        core.Create<SendOnlineMessage>(opCode, payload);
    else
        PhotonChatService::SendMessageToUser(player, command);
}

void OfferTo(const QString& player)
{
    if (player.isEmpty())
        return;
    if (core.Get<MyCurrentGiftsStock>().Number < 1) {
        core.Create<NotEnoughGifts>();
        return;
    }
    if (!AreGiftsPossibleOrSayWhy())
        return;
    core.Replace<GiftRequestSent>(player);
    SendInRoomOrPrivately(player, ChatCommands::GiftRequestSent, OpCodes::IngameGiftRequestSent, BackendService::LocalId());
}

/// Delivers a gift. During a match, a gift to the opponent is sent in two ways, and the opponent's device ignores the duplicate:
///
/// - The private message can still arrive if the opponent has just lost the connection.
/// - The room message arrives even if the opponent has blocked the player.
void DeliverTo(const QString& player)
{
    if (IsReachableInRoom(player))
        core.Create<SendOnlineMessage>(OpCodes::IngameSentActualGift, BackendService::LocalId());
    PhotonChatService::SendMessageToUser(player, ChatCommands::SentActualGift, [player] { OnDelivered(player); });
}

void OnDelivered(const QString& player)
{
    core.Replace<MyCurrentGiftsStock>(std::max(0, core.Get<MyCurrentGiftsStock>().Number - 1));
    core.Replace<MyNumberOfGiftsToOtherPlayers>(core.Get<MyNumberOfGiftsToOtherPlayers>().Number + 1);
    if (core.Is<OnPublicChatRoomPanel>())
        PublicChatRoomService::SendPublicGiftMessage(player);
}

/// Returns the key of the preference that stores the chosen `GiftType` after the player has accepted a gift from `giver`. The preference
/// is deleted when the gift arrives.
static QString KeyOfTypeToReceive(const QString& giver)
{
    return "AcceptedGift" + giver;
}

void Accept(GiftType type)
{
    const auto* request = core.Find<GiftRequestReceived>();
    if (request && AreGiftsPossibleOrSayWhy()) {
        const auto giver = request->FromPlayfabId;
        Preferences::Set(KeyOfTypeToReceive(giver), static_cast<int>(type));
        SendInRoomOrPrivately(giver, ChatCommands::GiftRequestAccepted, OpCodes::IngameGiftRequestAccepted, giver);
    }
    core.Destroy<GiftRequestReceived>();
}

void Decline()
{
    if (const auto* request = core.Find<GiftRequestReceived>())
        SendInRoomOrPrivately(
            request->FromPlayfabId, ChatCommands::GiftRequestDeclined, OpCodes::IngameGiftRequestDeclined, request->FromPlayfabId);
    core.Destroy<GiftRequestReceived>();
}

/// Handles the other player's answer to an offer. A second answer is ignored, because the first one removes the request.
void ApplyAnswer(const QString& sender, Response response)
{
    const auto* request = core.Find<GiftRequestSent>();
    if (!request || request->TargetsPlayfabId != sender)
        return;
    core.Destroy<GiftRequestSent>();
    if (response == Response::Accepted)
        core.Create<SendActualGift>(sender);
    else
        core.Create<TargetDeclinedGiftRequest>();
}

void ReceiveGift(const QString& sender)
{
    const auto key = KeyOfTypeToReceive(sender);
    if (!Preferences::Has(key))
        return;
    core.Create<RecievedActualGift>(sender, static_cast<GiftType>(Preferences::Int(key)));
    Preferences::Delete(key);
}

} // namespace Gifts
