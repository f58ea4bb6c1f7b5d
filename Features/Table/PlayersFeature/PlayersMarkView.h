#pragma once

#include "Engine/SceneObject.h"
#include "Features/Backend/BackendFeature/BackendStatisticService.h"

/// Marks the player on the back ends as one with gems to give. Only the test panel does so.
class PlayersMarkView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    Q_INVOKABLE void marked() { BackendStatisticService::SendStatistic({{"GemGiftsStock", 1}}); }
};
