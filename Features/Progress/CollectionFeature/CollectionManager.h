#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"

/// The tabs of the collection, and the hand that tells a newcomer where to tap.
class CollectionManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int tab MEMBER _tab NOTIFY changed)

public:
    using SceneObject::SceneObject;

    Q_INVOKABLE void OnClicked(int id);

signals:
    void changed();
    void hintDue();

protected:
    void OnActivated() override { StartHint(); }
    void OnDeactivated() override { _hint.Stop(); }

private:
    /// Once in a run.
    void StartHint();
    Routine Hint();

    int _tab = 0;
    bool _hasHinted = false;
    Routine _hint;
};
