#pragma once

#include "Engine/Rows.h"
#include "Engine/SceneObject.h"

/// The list of weekly rewards with the current top ten, and the window that announces the player's reward for last week.
class WeeklyMMRRewardView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    /// One row for each of the first ten ranks, and one for the ranks from 11 to 100. Empty until the table of rewards is loaded.
    Q_PROPERTY(Rows* places READ Places CONSTANT)
    /// One row with the player's own rank and its reward. Empty until both are known.
    Q_PROPERTY(Rows* mine READ Mine CONSTANT)
    Q_PROPERTY(QVariantMap paid MEMBER _paid NOTIFY paidChanged)

public:
    Rows* Places() { return &_places; }
    Rows* Mine() { return &_mine; }

signals:
    void paidChanged();

protected:
    void Start() override;

private:
    void ShowRewards();

    Rows _places;
    Rows _mine;
    QVariantMap _paid{{"place", "1"}, {"isGems", true}, {"amount", 0}};
};
