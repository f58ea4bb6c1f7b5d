#pragma once

#include "Engine/SceneObject.h"
#include "Features/Backend/BackendFeature/BackendStatisticService.h"

/// For the test panel: sets the player's statistic `GemGiftsStock` to 1.
class PlayersMarkView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    Q_INVOKABLE void marked() { BackendStatisticService::SendStatistic({{"GemGiftsStock", 1}}); }
};
