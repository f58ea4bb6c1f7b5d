#pragma once

#include <QColor>
#include <QList>

/// The five medals for wins at a table (a game mode with an entry fee). Wins raise the player's level at the table. Each of the first five
/// levels earns a medal. Each later level upgrades one medal to the next colour.
namespace TableMedals {

inline constexpr int Count = 5;
inline constexpr int LastLevel = 25;

/// Returns the colour of each medal. Medals that the player hasn't won yet are dark and translucent.
QList<QColor> ColorsAtLevel(int level);

} // namespace TableMedals
