#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"

/// The level and progress that `BP2Bar` shows. New gains aren't included until the battle pass window opens, so that the player sees the
/// bar grow.
class BP2BarView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isPanelUp MEMBER _isPanelUp)
    Q_PROPERTY(int shownLevel MEMBER _shownLevel NOTIFY changed)
    Q_PROPERTY(QString progressText MEMBER _progressText NOTIFY changed)

public:
    /// Called when the battle pass window opens. After the delay, plays the season's jingle and animates newly gained experience.
    Q_INVOKABLE void ShowLevelUiWithDelay(float seconds);

signals:
    void fillBar(float share, float seconds);
    void levelGained();

protected:
    void Start() override;

private:
    void OnBP2Progress();
    Routine Greet(float delay);
    Routine AnimateGains(float delay);
    void FillBarToProgressWithin(float seconds);

    bool _isPanelUp = false;
    bool _awaitsRestoredProgress = true;
    int _shownLevel = 0;
    int _shownProgress = 0;
    QString _progressText;
    Routine _greeting;
    Routine _showingGains;
};
