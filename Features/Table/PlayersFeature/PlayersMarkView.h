#pragma once

#include "Engine/SceneObject.h"
#include "Features/Backend/BackendFeature/BackendStatisticService.h"

/// Gives the player a stock of gem gifts on the back ends. Only the test panel uses this.
class PlayersMarkView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    Q_INVOKABLE void marked() { BackendStatisticService::SendStatistic({{"GemGiftsStock", 1}}); }
};
