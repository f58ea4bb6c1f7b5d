#include "Features/Chat/PhotonChatFeature/PhotonChatFeature.h"

#include "Engine/Configuration.h"
#include "Features/Chat/ChatRoomFeature/Components.h"
#include "Features/Chat/PhotonChatFeature/PaidMessages.h"
#include "Features/Chat/PhotonChatFeature/PhotonChatService.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/LifeCycleFeature/Components.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Online/TransferToMirrorFeature/Components.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"

static const AllFeature::Place<PhotonChatFeature> place;

static void ListenToRelaySystem()
{
    PhotonChatService::instance().AddMeToList();
}

static void CreateAlreadyPaidChatRoomBakhiyehSystem()
{
    core.Set<AlreadyPaidPublicChatRoomEntry>();
}

/// Who plays without internet is not told to wait for a login.
static void ConnectToChatServerWithTransferToMirrorSystem()
{
    GameController::DoActionWithDelay(1, [] {
        if (VelloranMirror::HasUniqueId || core.Is<InternetAvailable>())
            PhotonChatService::Connect();
    });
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
        VelloranMirrorService::UpdateStatus(static_cast<int>(doing->BrowsingPage));
}

static void SetChatStatusWithChatConnectedSystem()
{
    for (const float delay : {1, 2, 3, 4, 5})
        GameController::DoActionWithDelay(delay, SetChatStatusWithWhatIsPlayerDoingSystem);
}

static void CreateChatServerTargetInitializeSystem()
{
    core.Replace<ChatServerTarget>(Configuration::Text("Chat/ServerTarget"));
}

PhotonChatFeature::PhotonChatFeature() : Feature("PhotonChatFeature")
{
    AtStart<ListenToRelaySystem>();
    AtStart<PaidMessages::ReturnGems>();
    AtStart<CreateAlreadyPaidChatRoomBakhiyehSystem>();
    React<Added<TransferToMirror>, ConnectToChatServerWithTransferToMirrorSystem>();
    React<Added<OnPhotonChatDisconnected>, RemovePhotonChatConnectedSystem>();
    React<Added<PhotonChatConnected>, SetChatStatusWithChatConnectedSystem>();
    React<Added<WhatIsPlayerDoing>, SetChatStatusWithWhatIsPlayerDoingSystem>();
    AtStart<CreateChatServerTargetInitializeSystem>();
}
