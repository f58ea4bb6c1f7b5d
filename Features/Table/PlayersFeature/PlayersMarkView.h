#pragma once

#include "Engine/SceneObject.h"
#include "Features/Backend/BackendFeature/BackendStatisticService.h"

/// Marks the player on the back ends by setting the statistic `GemGiftsStock` to 1. Only the test panel uses this.
class PlayersMarkView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    Q_INVOKABLE void marked() { BackendStatisticService::SendStatistic({{"GemGiftsStock", 1}}); }
};
