#include "Features/Table/RoundAndGameFinishFeature/SeenResultMiniFeature.h"

#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Realtime/VelloranMirror/Opponent.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"

static void WriteRoomPropertiesForDisconnectionWithWinnerSystem()
{
    auto* room = VelloranMirror::CurrentRoom();
    if (!room)
        return;
    if (core.Has<PlayerDisconnected>()) {
        core.Destroy<PlayerDisconnected>();
        VelloranMirror::Disconnect("winner");
    } else {
        room->SetCustomProperties({{"WinnerCreated_" + BackendService::LocalId(), "Seen"}});
    }
}

static void SafelyDisconnectWithRoomPropertiesSystem(CoreEntity update)
{
    const auto myKey = "WinnerCreated_" + BackendService::LocalId();
    const auto theirKey = "WinnerCreated_" + Opponent::BackendId();
    if (!HasChanged(update, myKey) && !HasChanged(update, theirKey))
        return;
    const auto leave = [] { VelloranMirror::Disconnect("result seen"); };
    const auto* room = VelloranMirror::CurrentRoom();
    const auto haveBothSeenResult = room && room->customProperties.contains(myKey) && room->customProperties.contains(theirKey);
    if (!room)
        GameController::DoActionWithDelay(0.5f, leave);
    else if (haveBothSeenResult)
        GameController::DoActionWithDelay(2, leave);
}

SeenResultMiniFeature::SeenResultMiniFeature() : Feature("SeenResultMiniFeature")
{
    React<Added<Winner>, WriteRoomPropertiesForDisconnectionWithWinnerSystem>();
    React<Added<OnRoomPropertiesUpdated>, SafelyDisconnectWithRoomPropertiesSystem>();
}
