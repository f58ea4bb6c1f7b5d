#include "Features/AllFeature.h"
#include "Features/Chat/PhotonChatFeature/PaidMessages.h"
#include "Features/Chat/PhotonChatFeature/PhotonChatService.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"

static void ListenToRelaySystem()
{
    PhotonChatService::instance().AddMeToList();
}

static void SetChatStatusWithWhatIsPlayerDoingSystem()
{
    if (const auto* doing = core.Find<WhatIsPlayerDoing>())
        VelloranMirrorClientManager::instance().SendStatusToServer(static_cast<int>(doing->BrowsingPage));
}

namespace {

/// Subscribes the chat to the relay's events, refunds unconfirmed paid messages at startup, and shows friends what the player is doing.
struct PhotonChatFeature : Feature {
    PhotonChatFeature() : Feature("PhotonChatFeature")
    {
        AtStart<ListenToRelaySystem>();
        AtStart<PaidMessages::RefundUnconfirmed>();
        React<Added<WhatIsPlayerDoing>, SetChatStatusWithWhatIsPlayerDoingSystem>();
    }
};

const AllFeature::Registration<PhotonChatFeature> registration;

} // namespace
