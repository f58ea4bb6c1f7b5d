#pragma once

/// Checks whether the two players in a room can play a match.
namespace FinalChecks {

/// Returns whether the room was created for the chosen game and mode. In any other room, the match could have different rules.
bool IsRoomForThisTable();
/// Stores the player's seat and the opponent's data, and returns true. Returns false until the server has prepared the match and both
/// players' data and seats are known.
bool StorePlayersIfIdentified();

} // namespace FinalChecks
