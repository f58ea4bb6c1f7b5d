#include "Features/Shell/TipsFeature/GamePointsReceivedView.h"

#include "Features/Shell/TipsFeature/Components.h"
#include "Features/Shell/TipsFeature/GamePointsElement.h"

void GamePointsReceivedView::Start()
{
    Listen<Added<GamePointsReceived>>(game, [this](GameEntity points) { Show(points.Get<GamePointsReceived>().PointsValue); });
}

void GamePointsReceivedView::Show(int points)
{
    auto* notice = qobject_cast<GamePointsElement*>(Notice->create(qmlContext(this)));
    notice->setParent(SpawnTransform);
    notice->setParentItem(SpawnTransform);
    notice->SetPoints(points);
}
