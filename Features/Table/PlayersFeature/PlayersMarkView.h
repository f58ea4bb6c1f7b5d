#pragma once

#include "Engine/SceneObject.h"
#include "Features/Backend/BackendFeature/BackendStatisticService.h"

/// For the test panel: marks the player's account by setting its statistic `GemGiftsStock` to 1. No feature uses this statistic.
class PlayersMarkView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    Q_INVOKABLE void marked() { BackendStatisticService::SendStatistic({{"GemGiftsStock", 1}}); }
};
