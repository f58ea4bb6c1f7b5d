#include "Features/Online/PhotonCallBacksFeature/PhotonCallBacksFeature.h"

#include "Features/AllFeature.h"
#include "Features/Online/PhotonCallBacksFeature/Components.h"
#include "Features/Online/PhotonCallBacksFeature/PhotonCallBacksService.h"

static const AllFeature::Place<PhotonCallBacksFeature> place;

static void ListenToTheRoomServerSystem()
{
    VelloranMirror::AddListener(&PhotonCallBacksService::instance());
}

static void CreateInPhotonMultiPlayerRoomSystem()
{
    core.Set<InPhotonMultiplayerRoom>();
}

static void RemoveInPhotonMultiPlayerRoomSystem()
{
    core.Set<InPhotonMultiplayerRoom>(false);
}

PhotonCallBacksFeature::PhotonCallBacksFeature() : Feature("PhotonCallBacksFeature")
{
    AtStart<ListenToTheRoomServerSystem>();
    React<Added<OnJoinRoomSuccessful>, CreateInPhotonMultiPlayerRoomSystem>();
    React<Added<OnJoinRandomRoomFailed, OnJoinRoomFailed, OnLeftRoom, OnDisconnectedFromMaster>, RemoveInPhotonMultiPlayerRoomSystem>(
        Unfiltered{});
}
