/*
 * Keeps two flags in step with the room server: whether the player is in a room, and whether the
 * room asks for the loading overlay. The entities that `PhotonCallBacksService` creates set these
 * systems off. A successful join sets the first flag; a failed join, a departure or a lost
 * connection clears it.
 */
#include "Engine/Routine.h"
#include "Features/AllFeature.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Online/PhotonCallBacksFeature/Components.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"

static void CreateInPhotonMultiPlayerRoomSystem()
{
    core.Set<InPhotonMultiplayerRoom>();
}

static void RemoveInPhotonMultiPlayerRoomSystem()
{
    core.Set<InPhotonMultiplayerRoom>(false);
}

/// The room server has requested the loading overlay. At present, the server in `Server/Rooms/` never does this.
struct RoomIsLoading {
    using Kind = Core<Unique>;
};

static Routine ShowLoadingWhileRoomLoads()
{
    const LoadingHold hold;
    // The second condition ends the overlay when the player leaves the room, because no property
    // update can then switch it off.
    co_await Until([] { return !core.Is<RoomIsLoading>() || !VelloranMirror::InRoom(); });
}

static void TurnGlobalLoadingWithRoomPropertiesSystem(CoreEntity update)
{
    // Without this check, an update about another property would read as not "On" and hide the
    // overlay too early.
    if (!HasChanged(update, "GlobalLoading"))
        return;
    core.Set<RoomIsLoading>(update.Get<OnRoomPropertiesUpdated>().propertiesThatChanged_Mirror["GlobalLoading"].toString() == "On");
    if (core.Is<RoomIsLoading>())
        ShowLoadingWhileRoomLoads().Detach();
}

struct PhotonCallBacksFeature : Feature {
    PhotonCallBacksFeature() : Feature("PhotonCallBacksFeature")
    {
        React<Added<OnJoinRoomSuccessful>, CreateInPhotonMultiPlayerRoomSystem>();
        React<Added<OnJoinRandomRoomFailed, OnJoinRoomFailed, OnLeftRoom, OnDisconnectedFromMaster>, RemoveInPhotonMultiPlayerRoomSystem>(
            Unfiltered{});
        React<Added<OnRoomPropertiesUpdated>, TurnGlobalLoadingWithRoomPropertiesSystem>();
    }
};

static const AllFeature::Registration<PhotonCallBacksFeature> registration;
