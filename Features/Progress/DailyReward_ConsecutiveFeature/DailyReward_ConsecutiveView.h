#pragma once

#include "Engine/Routine.h"
#include "Engine/Rows.h"
#include "Engine/SceneObject.h"

/// The daily reward window, which shows the rewards for five consecutive days.
class DailyReward_ConsecutiveView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Rows* days READ Days CONSTANT)
    Q_PROPERTY(bool isClaimable MEMBER IsClaimable NOTIFY changed)
    Q_PROPERTY(bool isOverForToday MEMBER IsOverForToday NOTIFY changed)

public:
    Rows* Days() { return &_days; }

    Q_INVOKABLE void Refresh();
    /// Cancels the window's automatic opening, because the player has just seen the window.
    Q_INVOKABLE void OnClosed() { _opening.Stop(); }
    Q_INVOKABLE static void ClickOnClaimReward();

    bool IsClaimable = false;
    bool IsOverForToday = false;

protected:
    void Start() override;

private:
    Rows _days{this};
    Routine _opening;
};
