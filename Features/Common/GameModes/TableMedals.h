#pragma once

#include <QColor>
#include <QList>

/// The five medals of a table. The player wins the next medal at each new level. After the fifth, they win the same medals again in a
/// better colour.
namespace TableMedals {

inline constexpr int Count = 5;
inline constexpr int LastLevel = 25;

/// Returns the colour of each medal. Medals that the player hasn't won yet are dark and translucent.
QList<QColor> ColorsAtLevel(int level);

} // namespace TableMedals
