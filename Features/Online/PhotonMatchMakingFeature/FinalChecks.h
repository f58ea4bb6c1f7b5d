#pragma once

/// Checks whether the two players in a room can play a match.
namespace FinalChecks {

/// Returns whether the room was created for the chosen game and mode. In any other room, the match could be longer or shorter, or the
/// cards might never be dealt.
bool IsRoomForThisTable();
/// Stores the player's seat and the opponent's identity, and returns true. Returns false until the creator of the room has set its "Start"
/// property to confirm that both players are there, and both have an identity and different seats.
bool StorePlayersIfIdentified();

} // namespace FinalChecks
