#pragma once

#include "Features/Contexts.h"

/// Updates the cards, turn and scores from the room's properties, and sends the player's moves. Used in matches between two people, which
/// the room server runs.
struct MirrorOnlineFeature : Feature {
    MirrorOnlineFeature();
};

// Defined in Moves.cpp
void AddChosenForCollectWhenOnCardClicked_Mirror_System(GameEntity card);
void RemoveChosenForCollectWhenOnRoomProperties_Mirror_System();
void AddChosenForCollectOnRoomPropertiesUpdated_Mirror_System();
void ProcessWhenOnCardClicked_Mirror_System(const std::vector<GameEntity>& changed);
void MarkWhatCanBePlayed_Mirror_System(const std::vector<CoreEntity>& updates);

// Defined in CardPlaces.cpp
bool IsInHandOf(int seat, GameEntity card);
void CreateCardWhenOnRoomProperties_Mirror_System();
void CreateMirrorPositinWhenOnRoomProperties_Mirror_System();
void ProcessCardWhenMirrorPosition_Mirror_System();
