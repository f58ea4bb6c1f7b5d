#pragma once

/// Whether the two in a room can play a match.
namespace FinalChecks {

/// The room's creator may have named another game or mode, whose match would be longer, shorter or never dealt.
bool IsRoomForThisTable();
/// Returns false until the room's creator has started the match and both players have an identity and a seat of their own.
bool StorePlayersIfIdentified();

} // namespace FinalChecks
