#pragma once

#include <QColor>
#include <QList>

/// The medals that a player wins at a table. Each new level wins one of five medals. After the fifth, the player wins the same medals
/// again in a better colour.
namespace TableMedals {

inline constexpr int Count = 5;
inline constexpr int LastLevel = 25;

/// Returns the colour of each medal. Medals that the player hasn't won yet are dark and translucent.
QList<QColor> ColorsAtLevel(int level);

} // namespace TableMedals
