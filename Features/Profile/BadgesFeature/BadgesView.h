#pragma once

#include "Engine/Routine.h"
#include "Engine/Rows.h"
#include "Engine/SceneObject.h"
#include "Features/Profile/BadgesFeature/Components.h"

/// Shows the badges of one player. A tap on a badge shows its description for three seconds.
class BadgesView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isOpponent MEMBER _isOpponent)
    Q_PROPERTY(Rows* badges READ Badges CONSTANT)
    /// The "id" of the badge whose description is shown, or -1 if there is none.
    Q_PROPERTY(int described MEMBER _described NOTIFY describedChanged)

public:
    Rows* Badges() { return &_badges; }
    Q_INVOKABLE void OnClicked(int id);

signals:
    void describedChanged();

protected:
    void Start() override;
    void OnDeactivated() override { HideDescription(); }

private:
    BadgeOwner Owner() const { return _isOpponent ? BadgeOwner::Opponent : BadgeOwner::Self; }
    void Refresh();
    void ShowDescriptionOf(int id);
    void HideDescription() { ShowDescriptionOf(-1); }
    Routine ShowDescriptionForAWhile(int id);

    bool _isOpponent = false;
    int _described = -1;
    Rows _badges{this};
    Routine _description;
};
