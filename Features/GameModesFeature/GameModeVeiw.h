#pragma once

#include "Engine/SceneObject.h"
#include "Features/GameModesFeature/Components.h"

#include <QtQml>

/// A table to play at: its mode, what it costs and what it pays.
class GameModeVeiw : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int tableId MEMBER Id)
    Q_PROPERTY(int myMode READ Mode WRITE SetMode)
    Q_PROPERTY(int entryCoin MEMBER EntryCoin)
    Q_PROPERTY(int entryGem MEMBER EntryGem)
    Q_PROPERTY(int winReward MEMBER WinReward)
    Q_PROPERTY(int extraScore MEMBER ExtraScore)
    Q_PROPERTY(QList<int> levelUpCaps MEMBER levelUpCaps)

public:
    using SceneObject::SceneObject;

    /// Shows the progress that this entity keeps.
    void Link(CoreEntity table);

    int Mode() const { return static_cast<int>(MyMode); }
    void SetMode(int mode) { MyMode = static_cast<GameMode>(mode); }

    int Id = 0;
    GameMode MyMode = GameMode::OfflineMatch;
    int EntryCoin = 0;
    int EntryGem = 0;
    int WinReward = 0;
    /// What rating and experience gain on top, in percent.
    int ExtraScore = 0;
    /// How many wins complete each level.
    QList<int> levelUpCaps;
};
