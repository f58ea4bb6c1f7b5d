#pragma once

#include "Features/Table/GameModesFeature/Components.h"

#include <optional>
#include <QStringList>

/// What is being played.
namespace GameModes {

/// As preferences, servers and the configuration name them, in the order of `TypeOfGame`.
inline const QStringList GameNames{"Charbarg", "Ridad", "Cassino"};

/// Charbarg until another game is chosen.
TypeOfGame CurrentGame();

/// The mode of the current table, if there is one.
std::optional<GameMode> CurrentMode();

/// This device decides the match: it is offline or against the computer.
bool IsOfflineOrBot();

/// The total that ends a match at the current table; 0 where a match is one round.
int WinningTotal();

} // namespace GameModes
