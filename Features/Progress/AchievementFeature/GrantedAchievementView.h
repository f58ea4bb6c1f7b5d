#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"

/// Announces an achievement for five seconds; of several at once, the last.
class GrantedAchievementView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantMap achievement MEMBER Achievement NOTIFY changed)
    Q_PROPERTY(bool isUp MEMBER IsUp NOTIFY changed)

public:
    using SceneObject::SceneObject;

    // Test tools. They pay real rewards, so they work in debug mode only.

    /// Requests the achievement that `Debug/AchNum` names.
    Q_INVOKABLE static void AchButton();
    /// Grants it, even for a second time.
    Q_INVOKABLE static void TestGrant();

    QVariantMap Achievement;
    bool IsUp = false;

signals:
    void changed();
    void celebrated();

protected:
    void Start() override;

private:
    void Announce(int index);
    Routine GrantingAchCr();

    Routine _granting;
};
