#pragma once

#include "Engine/SceneObject.h"

/// The ad or consent form that covers the screen.
class AdCardView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isShown MEMBER _isShown NOTIFY changed)
    Q_PROPERTY(bool isVideo MEMBER _isVideo NOTIFY changed)
    Q_PROPERTY(bool isConsentForm MEMBER _isConsentForm NOTIFY changed)
    Q_PROPERTY(int motif MEMBER _motif NOTIFY changed)
    Q_PROPERTY(int secondsLeft MEMBER _secondsLeft NOTIFY changed)
    /// The progress of the countdown in `secondsLeft`, from 0 at its start to 1 at its end.
    Q_PROPERTY(float progress MEMBER _progress NOTIFY changed)

public:
    Q_INVOKABLE static void Close();

protected:
    void Start() override;

private:
    void Refresh();

    bool _isShown = false;
    bool _isVideo = false;
    bool _isConsentForm = false;
    int _motif = 0;
    int _secondsLeft = 0;
    float _progress = 0;
};
