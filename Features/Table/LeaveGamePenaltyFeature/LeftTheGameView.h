#pragma once

#include "Features/Common/MyCustomScripts/MyCustomPanel.h"

/// Lets the player remove the penalty for abandoned matches, and detects matches that are abandoned by pausing or closing the application.
class LeftTheGameView : public SceneObject, public Singleton<LeftTheGameView> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(MyCustomPanel* panel MEMBER Panel)

public:
    Q_INVOKABLE void OnGemClicked();
    Q_INVOKABLE void OnVideo();

    MyCustomPanel* Panel = nullptr;

protected:
    void OnApplicationPause(bool isPaused) override;

private:
    void Forgive();
};
