/*
 * Tracks the chosen tab and signals a hint every 15 seconds until it is stopped, after which
 * `_hasHinted` prevents a second start.
 */
#include "Features/Progress/CollectionFeature/CollectionManager.h"

void CollectionManager::OnClicked(int id)
{
    _tab = id;
    emit changed();
    const auto hasCarousel = id == 0 || id == 2 || id == 4;
    if (hasCarousel)
        StartHint();
    else
        _hint.Stop();
}

void CollectionManager::StartHint()
{
    if (!std::exchange(_hasHinted, true))
        _hint = Hint();
}

Routine CollectionManager::Hint()
{
    while (true) {
        co_await Seconds(15);
        emit hintDue();
    }
}
