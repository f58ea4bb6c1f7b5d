/*
 * Connects a button's click to an analytics event when the scene object starts, and logs an error
 * if there is nothing to connect.
 */
#pragma once

#include "Engine/SceneObject.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Promotion/AnalyticsFeature/AnalyticsService.h"

/// Reports each click on a button to analytics. The button is `AttachedButton` or, if that isn't set, the parent.
class NewAnalytics_Button_EventSender : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString parentPanelName MEMBER ParentPanelName)
    Q_PROPERTY(QString buttonEventName MEMBER ButtonEventName)
    Q_PROPERTY(QQuickItem* attachedButton MEMBER AttachedButton)

public:
    QString ParentPanelName;
    QString ButtonEventName;
    QQuickItem* AttachedButton = nullptr;

protected:
    void Start() override
    {
        const auto* button = AttachedButton ? AttachedButton : parentItem();
        // The signal is looked up by its text at run time, so an item of any type works if its
        // clicked signal takes no arguments. A MouseArea's clicked has a parameter, so it ends in
        // the error branch.
        if (button && button->metaObject()->indexOfSignal("clicked()") >= 0)
            connect(button, SIGNAL(clicked()), this, SLOT(Send()));
        else
            DebugService::LogError("ButtonEventSender: " + ButtonEventName + ", with the parent: " + ParentPanelName
                + " is null and will not send an analytic event.");
    }

private slots:
    // The panel's name becomes the parameter's key and the button's event name its value.
    void Send() { AnalyticsService::LogEvent("Click", {{ParentPanelName, ButtonEventName}}); }
};
