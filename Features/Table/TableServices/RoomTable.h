#pragma once

#include "Features/Common/SharedServices/WholeNumbers.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"
#include "Features/Table/CardsFeature/Cards.h"

#include <optional>
#include <vector>

/// The state of the table according to the last update from the room server.
namespace RoomTable {

inline QString Text(const QString& key)
{
    return VelloranMirror::InRoom() ? VelloranMirror::CurrentRoom()->customProperties.value(key).toString() : QString();
}

inline std::optional<int> Number(const QString& key)
{
    return WholeNumber(Text(key));
}

/// Returns the card that was dropped last, or null if there is none. The room keeps the card's id even after the move is over.
inline GameEntity Dropped()
{
    return Cards::WithId(Number("DropedId").value_or(0));
}

inline bool WaitsForDrop()
{
    return Text("GameState") == "ShouldDrop";
}

inline bool WaitsForPick()
{
    return Text("GameState") == "ShouldPick";
}

} // namespace RoomTable
