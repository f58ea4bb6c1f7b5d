#pragma once

#include <QColor>
#include <QList>

/// The five medals of a table. The player wins one with each new level. After the fifth, each new level upgrades one of the medals to the
/// next colour.
namespace TableMedals {

inline constexpr int Count = 5;
inline constexpr int LastLevel = 25;

/// Returns the colour of each medal. Medals that the player hasn't won yet are dark and translucent.
QList<QColor> ColorsAtLevel(int level);

} // namespace TableMedals
