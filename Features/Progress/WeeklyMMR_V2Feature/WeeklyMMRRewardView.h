#pragma once

#include "Engine/Rows.h"
#include "Engine/SceneObject.h"

/// The rewards of the week with those who would get them now, and the window that brings last week's.
class WeeklyMMRRewardView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    /// The first ten places, and one row for the rest of the hundred. Empty without a table of rewards.
    Q_PROPERTY(Rows* places READ Places CONSTANT)
    /// One row, or none for a player who is not on the board.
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
