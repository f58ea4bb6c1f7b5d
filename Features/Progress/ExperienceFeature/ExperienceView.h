#pragma once

#include "Engine/SceneObject.h"
#include "Features/Progress/ExperienceFeature/Components.h"

class ExperienceView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int levelCap READ LevelCap CONSTANT)
    Q_PROPERTY(int myXp READ MyXp NOTIFY changed)
    /// The experience gained in the last match.
    Q_PROPERTY(int gained READ Gained NOTIFY changed)

public:
    // Plays the experience bar's sound effect.
    Q_INVOKABLE static void OnFilling();
    // Celebrates a new level with a sound, and with an effect on the badge.
    Q_INVOKABLE static void OnLevelReached(QQuickItem* badge);

    /// Test tool: adds 10,000 experience points, plus any bonuses.
    Q_INVOKABLE static void IncreaseExperience();

    static int LevelCap() { return ExperienceService::LevelCap; }
    static int MyXp();
    static int Gained();

protected:
    void Start() override;
};
