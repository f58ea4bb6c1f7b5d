#pragma once

/// Checks whether the two players in a room can play a match.
namespace FinalChecks {

/// Returns whether the room was created for the chosen game and mode. In any other room, the match could be longer or shorter, or the
/// cards might never be dealt.
bool IsRoomForThisTable();
/// Stores the player's seat and the opponent's data, and returns true. Returns false until both players have an identity and a seat of
/// their own, and the room has the property "Start", which the server sets when it prepares the match.
bool StorePlayersIfIdentified();

} // namespace FinalChecks
