/*
 * Publishes the player's score in chat in exchange for gems. A click creates an event, its system
 * builds the message, and `Share` requests the purchase and passes on the sending as a callback.
 */
#include "Features/RoundAndGameFinishFeature/SendScoreToChatRoomMiniFeature.h"

#include "Features/ChatRoomFeature/PhotonChatService.h"
#include "Features/GlobalPopUpsFeature/Components.h"
#include "Features/RoundAndGameFinishFeature/Components.h"
#include "Features/RoundAndGameFinishFeature/SendScoreView.h"
#include "Features/ShopFeature/MarketsService.h"

static void Share(const QString& message, int price, bool SendScoreView::*hasSent)
{
    core.Set<GlobalLoading>();
    // Captures copies, because the purchase may call this after `Share` has returned. The loading
    // state, the sent mark and the message all wait for that call.
    const auto send = [=] {
        core.Set<GlobalLoading>(false);
        SendScoreView::instance().*hasSent = true;
        PhotonChatService::SendPublicMessage(message);
    };
    MarketsService::instance().PurchaseItemFromPlayfabWithGem(send, price);
}

static void SendScoreToGlobalAndRemoveQualifiedToSendScoreToGlobalSystem(const std::vector<CoreEntity>& requests)
{
    // If several clicks arrive together, only the last is sent and paid for. The prefix
    // distinguishes this message from the one for the chat room, which costs 1 instead of 2.
    Share("F%SendThisToGlobal%" + requests.back().Get<OnSendScoreToGlobalClicked>().Data, 2,
        &SendScoreView::hasSentScoreToGlobalThisGame);
}

static void SendScoreToChatAndRemoveQualifiedToSendScoreToChatSystem(const std::vector<CoreEntity>& requests)
{
    Share("F%SendThisToChat%" + requests.back().Get<OnSendScoreToChatRoomClicked>().Data, 1,
        &SendScoreView::hasSentScoreToChatThisGame);
}

SendScoreToChatRoomMiniFeature::SendScoreToChatRoomMiniFeature() : Feature("SendScoreToChatRoomMiniFeature")
{
    React<Added<OnSendScoreToGlobalClicked>, SendScoreToGlobalAndRemoveQualifiedToSendScoreToGlobalSystem>();
    React<Added<OnSendScoreToChatRoomClicked>, SendScoreToChatAndRemoveQualifiedToSendScoreToChatSystem>();
}
