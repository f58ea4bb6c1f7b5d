#include "Features/Shell/TipsFeature/GamePointsElement.h"

void GamePointsElement::SetPoints(int pts)
{
    Text = "+" + QString::number(pts);
    emit changed();
}

Routine GamePointsElement::Spawn()
{
    co_await Seconds(1);
    if (auto* last = parentItem()->childItems().last(); last != this)
        stackAfter(last);
    emit spawned();
}
