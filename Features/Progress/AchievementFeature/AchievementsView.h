#pragma once

#include "Engine/Routine.h"
#include "Engine/Rows.h"
#include "Engine/SceneObject.h"

struct AchievementUi;

/// The list of achievements. It records the player's progress even while it is hidden, but only updates its rows while it is shown.
class AchievementsView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isShown MEMBER _isShown)
    Q_PROPERTY(Rows* achievements READ Achievements CONSTANT)
    Q_PROPERTY(int granted MEMBER _granted NOTIFY changed)

public:
    /// Describes an achievement for QML, without its progress.
    static QVariantMap RowOf(const AchievementUi& achievement);

    Rows* Achievements() { return &_achievements; }

protected:
    void Start() override;
    void Update() override;

private:
    void OnCurrentProgress(int id, int value);
    void SortOutGrantedAchievementsGrid();
    Routine MoveChristmasToTop();

    std::vector<int> _sortedIndices;
    QHash<int, int> _progressByIndex;
    int _granted = 0;
    bool _isShown = false;
    bool _isStale = true;
    Rows _achievements{this};
    Routine _movingToTop;
};
