#pragma once

#include <QColor>
#include <QList>

/// The five medals that a player wins at a table, one a level. After the fifth they are won again in a better colour.
namespace TableMedals {

inline constexpr int Count = 5;
inline constexpr int LastLevel = 25;

/// The colour of each medal. One that is still to be won is a shadow.
QList<QColor> ColorsAtLevel(int level);

} // namespace TableMedals
