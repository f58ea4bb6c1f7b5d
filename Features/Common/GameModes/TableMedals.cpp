/*
 * Computes the medal colours for a level by counting how often each medal has been won.
 */
#include "Features/Common/GameModes/TableMedals.h"

QList<QColor> TableMedals::ColorsAtLevel(int level)
{
    static const QColor shadow(0, 0, 0, 77), bronze(184, 115, 51), silver(216, 216, 216), gold(255, 215, 0), purple(179, 136, 255),
        cyan(138, 255, 255);
    static const QColor colors[] = {shadow, bronze, silver, gold, purple, cyan};

    QList<QColor> medals(Count, shadow);
    if (level < 0 || level > LastLevel)
        return medals;
    // Level 7 is one full round plus two wins, which makes two medals silver and three bronze.
    // Level 25 makes all five cyan, the last entry in `colors`, so higher levels must be rejected
    // above.
    const auto fullRounds = level / Count;
    const auto wonInThisRound = level % Count;
    for (int i = 0; i < Count; ++i) {
        const auto timesWon = i < wonInThisRound ? fullRounds + 1 : fullRounds;
        medals[i] = colors[timesWon];
    }
    return medals;
}
