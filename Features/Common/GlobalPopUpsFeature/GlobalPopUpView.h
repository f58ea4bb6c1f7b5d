#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"
#include "Engine/TextWidget.h"
#include "Features/Common/GlobalPopUpsFeature/Components.h"

/// The banner that shows every `ShowGlobalPopUp`; a newer one takes its place.
class GlobalPopUpView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem* popup MEMBER Popup)
    Q_PROPERTY(QQuickItem* popUpInTransform MEMBER PopUpInTransform)
    Q_PROPERTY(QQuickItem* popUpOutTransform MEMBER PopUpOutTransform)
    Q_PROPERTY(TextWidget* text MEMBER Text)

public:
    QQuickItem* Popup = nullptr;
    QQuickItem* PopUpInTransform = nullptr;
    QQuickItem* PopUpOutTransform = nullptr;
    TextWidget* Text = nullptr;

protected:
    void Start() override;

private:
    void OnShowGlobalPopUp(const ShowGlobalPopUp& request);
    void ShowText(const ShowGlobalPopUp& request);
    Routine Show(float duration);

    ShowGlobalPopUp _request;
    Routine _show;
};
