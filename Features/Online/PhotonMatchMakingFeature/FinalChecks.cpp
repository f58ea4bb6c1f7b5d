/*
 * Compares the room with the chosen table and, once both players are known, stores who they are.
 * Everything is read from the custom properties of the room and its players. `IsRoomForThisTable`
 * needs a current room, so call it only while the player is in one. `StorePlayersIfIdentified` can
 * be called repeatedly while data is still arriving, because it stores nothing until its checks
 * have passed.
 */
#include "Features/Online/PhotonMatchMakingFeature/FinalChecks.h"

#include "Features/Bots/OpponentMetaDataFeature/Components.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Economy/CosmeticCardsFeature/Components.h"
#include "Features/Friends/PlayfabGroupsFeature/Components.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"
#include "Features/Table/SelfFeature/Components.h"

// A missing or unreadable "id" gives 0, which isn't a seat.
static int SeatOf(const VlmPlayer& player)
{
    return player.customProperties.value("id").toInt();
}

static bool HasIdentityAndSeat(const VlmPlayer& player)
{
    return player.customProperties.contains("MetaData") && (SeatOf(player) == 1 || SeatOf(player) == 2);
}

static void StoreOpponent(const VlmPlayer& opponent)
{
    constexpr int fieldsBeforeClaimedId = 8;
    auto identity = opponent.customProperties.value("MetaData").toString().split('-');
    // Cuts or pads the list to eight parts, so that the id added below is always preceded by eight
    // fields. Any id that "MetaData" itself has in ninth place is dropped in favour of `uniqueId`.
    identity.resize(fieldsBeforeClaimedId);
    const auto idKnownToServer = opponent.uniqueId;
    const auto previousOpponent = core.Holder<OpponentMetaData>();
    // The team name belongs to the previous opponent and mustn't appear beside the new one.
    previousOpponent.Remove<OpponentTeamName>();
    core.Replace<OpponentMetaData>(identity.join('-') + '-' + idKnownToServer);
    const auto design = opponent.customProperties.value("CosmeticCard").toString().split('-');
    if (design.size() == 4)
        game.Replace<OpponentCosmeticCardData>(
            CosmeticCardTheme{design[0].toInt(), design[1].toInt(), design[2].toInt(), design[3].toInt()});
}

bool FinalChecks::IsRoomForThisTable()
{
    const auto& room = VelloranMirror::CurrentRoom()->customProperties;
    // "TableMode" isn't among the properties that a random join asks for, so a room with another
    // mode can get this far.
    return room.value("TableMode").toString() == GameModes::CurrentTraits().Name
        && room.value("GameType").toString() == GameModes::GameNames[static_cast<int>(GameModes::CurrentGame())];
}

bool FinalChecks::StorePlayersIfIdentified()
{
    const auto* room = VelloranMirror::CurrentRoom();
    if (!room || !room->customProperties.contains("Start") || room->playersInRoom.size() != 2)
        return false;
    const auto isLocalFirst = room->playersInRoom[0].isLocal;
    const auto& me = room->playersInRoom[isLocalFirst ? 0 : 1];
    const auto& opponent = room->playersInRoom[isLocalFirst ? 1 : 0];
    // False if both players or neither of them are marked as local, since it would then be unclear
    // who the opponent is.
    const auto isOpponentPresent = me.isLocal && !opponent.isLocal;
    // The seats must be 1 and 2 in either order. Two players who both have seat 1 are rejected.
    const auto areSeated = HasIdentityAndSeat(me) && HasIdentityAndSeat(opponent) && SeatOf(me) != SeatOf(opponent);
    if (!isOpponentPresent || !areSeated)
        return false;
    // Set the player's seat before the cards are dealt. Without it, nobody would win if a player left right after the start.
    game.Replace<Self>(SeatOf(me));
    StoreOpponent(opponent);
    return true;
}
