#pragma once

#include "Engine/SceneObject.h"
#include "Features/Progress/ExperienceFeature/Components.h"

/// The player's experience. Every picture of it has a view of its own.
class ExperienceView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int levelCap READ LevelCap CONSTANT)
    Q_PROPERTY(int myXp READ MyXp NOTIFY changed)
    /// By the last match.
    Q_PROPERTY(int gained READ Gained NOTIFY changed)

public:
    // A bar begins to fill, and it runs over.
    Q_INVOKABLE static void OnFilling();
    Q_INVOKABLE static void OnLevelReached(QQuickItem* badge);

    /// For the test panel.
    Q_INVOKABLE static void IncreaseExperience();

    static int LevelCap() { return ExperienceService::LevelCap; }
    static int MyXp();
    static int Gained();

protected:
    void Start() override;
};
