#pragma once

#include "Features/Profile/GiftsFeature/Components.h"

namespace Gifts {

inline constexpr int PlusDays = 31;
inline constexpr int Gems = 100;

/// The other player of the room as the server knows him, whatever he says of himself. Empty outside a room.
QString RoomOpponent();

// What another player has said, in the room or in private. It counts only if it was his to say.

void TakeAnswer(const QString& sender, bool isAccepted);
void TakeDelivery(const QString& sender);

} // namespace Gifts
