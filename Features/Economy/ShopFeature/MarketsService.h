#pragma once

#include "Engine/SceneObject.h"

#include <functional>

/// What things cost.
class MarketsService : public SceneObject, public Singleton<MarketsService> {
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    /// Acts once the gems are spent on the back end, which may refuse.
    void PurchaseItemFromPlayfabWithGem(const std::function<void()>& approvedAction, int price);

    /// What the cheapest tables of each mode cost and pay, in coins.
    int OnlineQuickMatchRoomEntryFee = 500;
    int OnlineQuickMatchRoomPrizeFee = 900;
    int OnlineStandardRoomEntryFee = 2500;
    int OnlineStandardRoomPrizeFee = 4500;
    int OnlineTurboRoomEntryFee = 1000;
    int OnlineTurboRoomPrizeFee = 1800;
};
