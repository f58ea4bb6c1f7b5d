#pragma once

#include "Engine/SceneObject.h"
#include "Features/GameModesFeature/Components.h"

#include <QtQml>

/// A table to play at: its mode, what it costs and what it pays.
class GameModeVeiw : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int id_ MEMBER Id)
    Q_PROPERTY(int myMode READ Mode WRITE SetMode)

public:
    using SceneObject::SceneObject;

    int Mode() const { return static_cast<int>(MyMode); }
    void SetMode(int mode) { MyMode = static_cast<GameMode>(mode); }

    int Id = 0;
    GameMode MyMode = GameMode::OfflineMatch;
};
