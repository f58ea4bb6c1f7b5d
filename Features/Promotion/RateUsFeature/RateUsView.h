#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"

/// Asks the player for a rating. Five stars open the store, and fewer open the studio's feedback form. Thanks the player in both cases.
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
