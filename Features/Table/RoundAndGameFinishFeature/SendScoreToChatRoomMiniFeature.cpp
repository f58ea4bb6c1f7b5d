/*
 * Sends the result text from `SendScoreView` to the chat service as a paid message. Each of the
 * two request components has its own system, and they differ in prefix, price and the flag that
 * they pass to `ShareForGems`.
 */
#include "Features/Table/RoundAndGameFinishFeature/SendScoreToChatRoomMiniFeature.h"

#include "Features/Chat/PhotonChatFeature/PhotonChatService.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/RoundAndGameFinishFeature/SendScoreView.h"

// `hasSent` selects which flag of `SendScoreView` to set. It is set in the callback and not here,
// so handing the message over doesn't by itself block another attempt.
static void ShareForGems(const QString& message, int price, bool SendScoreView::* hasSent)
{
    PhotonChatService::SendPublicMessageForGems(message, price, [=] { SendScoreView::instance().*hasSent = true; });
}

static void SendScoreToGlobalAndRemoveQualifiedToSendScoreToGlobalSystem(const std::vector<CoreEntity>& requests)
{
    // If several requests arrive together, only the last one is sent, so the player pays once. The
    // percent signs separate the fields, which is why the text itself must not contain any.
    ShareForGems(
        "F%SendThisToGlobal%" + requests.back().Get<OnSendScoreToGlobalClicked>().Data, 2, &SendScoreView::hasSentScoreToGlobalThisGame);
}

static void SendScoreToChatAndRemoveQualifiedToSendScoreToChatSystem(const std::vector<CoreEntity>& requests)
{
    ShareForGems(
        "F%SendThisToChat%" + requests.back().Get<OnSendScoreToChatRoomClicked>().Data, 1, &SendScoreView::hasSentScoreToChatThisGame);
}

SendScoreToChatRoomMiniFeature::SendScoreToChatRoomMiniFeature() : Feature("SendScoreToChatRoomMiniFeature")
{
    React<Added<OnSendScoreToGlobalClicked>, SendScoreToGlobalAndRemoveQualifiedToSendScoreToGlobalSystem>();
    React<Added<OnSendScoreToChatRoomClicked>, SendScoreToChatAndRemoveQualifiedToSendScoreToChatSystem>();
}
