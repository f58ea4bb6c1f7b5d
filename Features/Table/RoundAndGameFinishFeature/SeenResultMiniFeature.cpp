/*
 * Lets the clients in a room tell each other that they have seen the result, and then leaves the
 * room. When a `Winner` appears, the first system writes a property under the local player's key,
 * or disconnects at once if the other player is gone. Updates of the room's properties drive the
 * second system, which looks for both players' keys.
 */
#include "Features/Table/RoundAndGameFinishFeature/SeenResultMiniFeature.h"

#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Realtime/VelloranMirror/Opponent.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"

// Both clients must build the same key for the same player. For the ID "42", it is
// "WinnerCreated_42".
static QString ResultSeenKey(const QString& playersBackendId)
{
    return "WinnerCreated_" + playersBackendId;
}

static void WriteRoomPropertiesForDisconnectionWithWinnerSystem()
{
    auto* room = VelloranMirror::CurrentRoom();
    if (!room)
        return;
    // With `PlayerDisconnected` present, no confirmation would arrive from the other side, so
    // waiting for the second key would never end.
    const auto isNobodyLeftToShowResult = core.Has<PlayerDisconnected>();
    if (isNobodyLeftToShowResult) {
        core.Destroy<PlayerDisconnected>();
        VelloranMirror::Disconnect("winner");
    } else {
        room->SetCustomProperties({{ResultSeenKey(BackendService::LocalId()), "Seen"}});
    }
}

static void SafelyDisconnectWithRoomPropertiesSystem(CoreEntity update)
{
    const auto localPlayersKey = ResultSeenKey(BackendService::LocalId());
    const auto opponentsKey = ResultSeenKey(Opponent::BackendId());
    // Updates of other properties are ignored, so that they don't schedule a disconnection.
    const auto hasSomebodySeenResult = HasChanged(update, localPlayersKey) || HasChanged(update, opponentsKey);
    if (!hasSomebodySeenResult)
        return;
    const auto disconnect = [] { VelloranMirror::Disconnect("result seen"); };
    const auto* room = VelloranMirror::CurrentRoom();
    if (!room) {
        GameController::DoActionWithDelay(0.5f, disconnect);
        return;
    }
    // Only the presence of the keys counts, not their values. One key alone keeps the connection
    // open until an update brings the other.
    const auto haveBothSeenResult = room->customProperties.contains(localPlayersKey) && room->customProperties.contains(opponentsKey);
    if (haveBothSeenResult)
        GameController::DoActionWithDelay(2, disconnect);
}

SeenResultMiniFeature::SeenResultMiniFeature() : Feature("SeenResultMiniFeature")
{
    React<Added<Winner>, WriteRoomPropertiesForDisconnectionWithWinnerSystem>();
    React<Added<OnRoomPropertiesUpdated>, SafelyDisconnectWithRoomPropertiesSystem>();
}
