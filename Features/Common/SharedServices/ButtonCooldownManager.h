#pragma once

#include "Engine/SceneObject.h"
#include "Features/Common/GameController/GameController.h"

#include <QPointer>

/// Disables a button for 2 seconds after each tap, and then enables it again. Don't use it for buttons that other code disables, because
/// it could enable them too early.
class ButtonCooldownManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QList<QQuickItem*> buttonsToAddCooldown MEMBER ButtonsToAddCooldown)

public:
    using SceneObject::SceneObject;

    Q_INVOKABLE static void OnClick(QQuickItem* button)
    {
        constexpr float cooldown = 2;
        const auto enable = [button = QPointer(button)] {
            if (button)
                button->setEnabled(true);
        };
        button->setEnabled(false);
        GameController::DoActionWithDelay(cooldown, enable);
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
