#include "Features/Chat/PhotonChatFeature/PhotonChatFeature.h"

#include "Engine/Configuration.h"
#include "Features/AllFeature.h"
#include "Features/Chat/PhotonChatFeature/PaidMessages.h"
#include "Features/Chat/PhotonChatFeature/PhotonChatService.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Realtime/Velloran_MirrorChat/VelloranMirrorClientManager.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"

static const AllFeature::Place<PhotonChatFeature> place;

static void ListenToRelaySystem()
{
    PhotonChatService::instance().AddMeToList();
}

/// A connection may end and the next begin before one frame.
static void RemovePhotonChatConnectedSystem()
{
    if (!VelloranMirror::IsEstablished())
        core.Set<PhotonChatConnected>(false);
}

static void SetChatStatusWithWhatIsPlayerDoingSystem()
{
    if (const auto* doing = core.Find<WhatIsPlayerDoing>())
        VelloranMirrorClientManager::instance().SendStatusToServer(static_cast<int>(doing->BrowsingPage));
}

static void CreateChatServerTargetInitializeSystem()
{
    core.Replace<ChatServerTarget>(Configuration::Text("Chat/ServerTarget"));
}

PhotonChatFeature::PhotonChatFeature() : Feature("PhotonChatFeature")
{
    AtStart<ListenToRelaySystem>();
    AtStart<PaidMessages::ReturnGems>();
    React<Added<OnPhotonChatDisconnected>, RemovePhotonChatConnectedSystem>();
    React<Added<WhatIsPlayerDoing>, SetChatStatusWithWhatIsPlayerDoingSystem>();
    AtStart<CreateChatServerTargetInitializeSystem>();
}
