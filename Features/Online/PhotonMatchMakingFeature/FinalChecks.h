#pragma once

/// Whether the two in a room can play a match.
namespace FinalChecks {

/// The room's creator may have named another game or mode, whose match would be longer, shorter or never dealt.
bool IsRoomForThisTable();
/// Once its creator has started the match, and the room holds the player and one other, each with an identity and a seat
/// of his own. Then the opponent is known.
bool StorePlayersIfIdentified();

} // namespace FinalChecks
