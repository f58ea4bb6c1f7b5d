#pragma once

#include "Features/Common/MyCustomScripts/MyCustomPanel.h"
#include "Features/Shell/TipsFeature/Components.h"

/// Shows the warning that the player must choose a table first. The warnings about moves at the table aren't displayed.
class WarningsView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(MyCustomPanel* choseRoomWarningPanel MEMBER ChoseRoomWarningPanel)

public:
    MyCustomPanel* ChoseRoomWarningPanel = nullptr;

protected:
    void Start() override
    {
        Listen<Added<ChoseRoomFirstWarning>>(core, [this] {
            ChoseRoomWarningPanel->OpenPanel();
            ChoseRoomWarningPanel->CloseAfterDelay(3);
        });
    }
};
