#pragma once

#include "Features/Common/MyCustomScripts/MyCustomPanel.h"
#include "Features/Shell/TipsFeature/Components.h"

/// Asks the player to choose an online table if they try to search for an opponent at the offline table. The other warnings in
/// `Components.h` aren't displayed.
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
