#pragma once

#include "Engine/SceneObject.h"
#include "Engine/TextWidget.h"

/// Puts a hint into each of its labels whenever a window opens that shows one. The hints are Persian, and
/// about Charbarg.
class TipView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QList<TextWidget*> tipTexts MEMBER TipTexts)

public:
    QList<TextWidget*> TipTexts;

protected:
    void Start() override;

private:
    void OnShowTip();
};
