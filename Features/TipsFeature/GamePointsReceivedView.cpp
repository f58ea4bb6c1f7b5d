/*
 * Creates a notice from the component `Notice` for each `GamePointsReceived` and places it under
 * `SpawnTransform`.
 */
#include "Features/TipsFeature/GamePointsReceivedView.h"

#include "Features/TipsFeature/Components.h"
#include "Features/TipsFeature/GamePointsElement.h"

void GamePointsReceivedView::Start()
{
    Listen<Added<GamePointsReceived>>(game, [this](GameEntity points) { Show(points.Get<GamePointsReceived>().PointsValue); });
}

void GamePointsReceivedView::Show(int points)
{
    auto* notice = qobject_cast<GamePointsElement*>(Notice->create(qmlContext(this)));
    // The QObject parent deletes the notice with itself, while the parent item makes it appear in
    // the scene.
    notice->setParent(SpawnTransform);
    notice->setParentItem(SpawnTransform);
    notice->SetPoints(points);
}
