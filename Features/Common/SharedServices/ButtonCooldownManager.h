#pragma once

#include "Engine/SceneObject.h"
#include "Features/Common/GameController/GameController.h"

#include <QPointer>

/// Switches these buttons off for a moment after each tap. It stands beside them. Buttons that somebody
/// else switches off don't belong here.
class ButtonCooldownManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QList<QQuickItem*> buttonsToAddCooldown MEMBER ButtonsToAddCooldown)

public:
    using SceneObject::SceneObject;

    Q_INVOKABLE static void OnClick(QQuickItem* button)
    {
        button->setEnabled(false);
        GameController::DoActionWithDelay(2, [button = QPointer(button)] {
            if (button)
                button->setEnabled(true);
        });
    }

    QList<QQuickItem*> ButtonsToAddCooldown;

protected:
    void Start() override
    {
        _start = GameController::DoActionWithDelayEnumerator(0.5f, [this] {
            for (const auto* button : ButtonsToAddCooldown)
                connect(button, SIGNAL(clicked()), this, SLOT(OnAnyClick()));
        });
    }

private slots:
    void OnAnyClick() { OnClick(qobject_cast<QQuickItem*>(sender())); }

private:
    Routine _start;
};
