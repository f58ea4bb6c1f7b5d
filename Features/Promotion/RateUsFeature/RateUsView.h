#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"

/// Five stars lead to the store, fewer to the studio's feedback form. Both are thanked for.
class RateUsView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int currentRate MEMBER CurrentRate NOTIFY changed)

public:
    Q_INVOKABLE void OnStarsClicked(int stars);
    Q_INVOKABLE void OnRateSubmitClicked();

    int CurrentRate = 0;

protected:
    void Start() override;

private:
    static void OpenFakeRatePage();
    static Routine Thank();

    Routine _thanks;
};
