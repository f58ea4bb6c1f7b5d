#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"

/// Announces an achievement; of several at once, the last.
class GrantedAchievementView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantMap achievement MEMBER Achievement NOTIFY changed)

public:
    /// Its notice appears.
    Q_INVOKABLE static void Celebrate();

    // Test tools. They pay real rewards, so they work in debug mode only.

    /// Requests the achievement that `Debug/AchNum` names.
    Q_INVOKABLE static void AchButton();
    /// Grants it, even for a second time.
    Q_INVOKABLE static void TestGrant();

    QVariantMap Achievement;

signals:
    void announced();

protected:
    void Start() override;

private:
    void Announce(int index);
    Routine GrantingAchCr();

    Routine _announcement;
};
