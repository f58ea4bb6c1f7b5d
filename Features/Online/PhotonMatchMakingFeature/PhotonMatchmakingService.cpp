/*
 * Turns the needs of the search into requests to `VelloranMirror`. Creating a room and joining a
 * random one share `MatchingProperties`, so that players with the same game and version can find
 * each other. `OpenRoom` and `CloseRoom` act on the current room and need the player to be in one.
 */
#include "Features/Online/PhotonMatchMakingFeature/PhotonMatchmakingService.h"

#include "Engine/Random.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/BackendTitleService.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"
#include "Features/Table/TableServices/NewOnlineService.h"

// A property added here narrows the random search as well as describing new rooms.
static QVariantHash MatchingProperties()
{
    return {
        {"GameVariant", VelloranMirror::instance().AppSettings.AppVersion},
        {"GameType", GameModes::GameNames[static_cast<int>(GameModes::CurrentGame())]},
        {"MainGame", "Tavrenholt"},
        {"NewGameMode", "ServerSide"},
    };
}

namespace PhotonMatchmakingService {

void CreateRoom(const QString& name)
{
    const auto me = BackendService::LocalId();
    // The seat of the player who creates the room. It goes into "SelfId" after the player's id:
    // the id "A7" with seat 2 gives "A7_2".
    const auto seat = Random::Int(1, 2);
    const auto firstTurn = NewOnlineService::instance().FirstTurnAlwaysMe ? seat : Random::Int(1, 2);

    RoomOptions options;
    options.Name = name;
    options.IsOpen = GameModes::IsFriendsTable();
    options.IsVisible = false;
    options.MaxPlayer = 2;
    options.CustomRoomProperties = MatchingProperties();
    options.CustomRoomProperties.insert({
        {"FirstTurn", firstTurn},
        {"SelfId", me + '_' + QString::number(seat)},
        {"ServerId", me},
        {"TableMode", GameModes::CurrentTraits().Name},
    });
    // Contains the keys of `MatchingProperties` as well as "TableMode".
    options.CustomPropertiesForLobby = {"NewGameMode", "GameVariant", "GameType", "MainGame", "TableMode"};
    VelloranMirror::CreateRoom(options);
}

void JoinRandomRoom()
{
    // With the setting on, the request names no properties, and `FinalChecks::IsRoomForThisTable`
    // has to turn away a room for another game.
    VelloranMirror::JoinRandomRoom(BackendTitleService::Setting("IgnoreGameVariantForNow") ? QVariantHash() : MatchingProperties());
}

void JoinSpecificRoom(const QString& name)
{
    VelloranMirror::JoinRoom(name, VelloranMirror::instance().AppSettings.AppVersion);
}

void OpenRoom()
{
    VelloranMirror::CurrentRoom()->SetIsVisible(true);
    VelloranMirror::CurrentRoom()->SetIsOpen(true);
}

// Reverses the order of `OpenRoom`, so that neither function leaves the room open while it is
// hidden.
void CloseRoom()
{
    VelloranMirror::CurrentRoom()->SetIsOpen(false);
    VelloranMirror::CurrentRoom()->SetIsVisible(false);
}

} // namespace PhotonMatchmakingService
