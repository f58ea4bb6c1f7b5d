#pragma once

#include "Features/Profile/GiftsFeature/Components.h"

#include <functional>

namespace Gifts {

inline constexpr int PlusDays = 31;
inline constexpr int Gems = 100;

/// Preferences and statistics have the same names for the counters.
void TakeCounters(const std::function<int(const QString& name)>& valueOf);

/// There nothing is given, and the counters can't be read.
bool IsOnEmergencyServerOnly();

/// The other player of the room as the server knows him, whatever he says of himself. Empty outside a room.
QString RoomOpponent();

// What another player has said, in the room or in private. It counts only if it was his to say.

void TakeAnswer(const QString& sender, bool isAccepted);
void TakeDelivery(const QString& sender);

} // namespace Gifts
