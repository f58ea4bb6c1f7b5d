#pragma once

#include "Engine/SceneObject.h"

/// A hint that is a new one whenever a window opens that shows one. The hints are Persian, and about Charbarg.
class TipView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString text MEMBER _text NOTIFY changed)

protected:
    void Start() override;

private:
    QString _text;
};
