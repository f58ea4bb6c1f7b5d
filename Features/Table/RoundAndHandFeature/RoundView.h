#pragma once

#include "Features/Common/MyCustomScripts/MyCustomPanel.h"

/// Opens a banner at the start of each hand.
class RoundView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(MyCustomPanel* panel MEMBER Panel)
    Q_PROPERTY(int round MEMBER _round NOTIFY changed)
    Q_PROPERTY(int hand MEMBER _hand NOTIFY changed)

public:
    Q_INVOKABLE void Show();

    MyCustomPanel* Panel = nullptr;

protected:
    void Start() override;

private:
    int _round = 1;
    int _hand = 1;
};
