#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"

/// Announces a granted achievement, but only in Google Play builds. If several are granted at once, only the last one is announced.
class GrantedAchievementView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantMap achievement MEMBER Achievement NOTIFY changed)

public:
    /// Plays the celebration effect. Called when the announcement appears.
    Q_INVOKABLE static void Celebrate();

    // Test tools. They give real rewards, so they only work in debug mode.

    /// Grants the achievement whose index is set as `Debug/AchNum` in the configuration, unless the player already has it.
    Q_INVOKABLE static void AchButton();
    /// Grants the achievement that is set as `Debug/AchNum`, even if the player already has it.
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
