#pragma once

#include "Engine/SceneObject.h"

/// Displays a random tip, which changes whenever a window with tips opens. The tips are in Persian and about Charbarg, so the view stays
/// empty for other languages and games.
class TipView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString text MEMBER _text NOTIFY changed)

protected:
    void Start() override;

private:
    QString _text;
};
