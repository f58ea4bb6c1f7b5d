#pragma once

#include "Engine/SceneObject.h"
#include "Features/Common/GameModes/Components.h"
#include "Features/Common/GameModes/TableMedals.h"

/// A table to play at: its mode, what it costs and what it pays, and how far the player has come there.
class GameModeVeiw : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int tableId MEMBER Id WRITE SetId NOTIFY changed)
    Q_PROPERTY(int myMode READ Mode NOTIFY changed)
    Q_PROPERTY(int entryCoin MEMBER EntryCoin NOTIFY changed)
    Q_PROPERTY(int entryGem MEMBER EntryGem NOTIFY changed)
    Q_PROPERTY(int winReward MEMBER WinReward NOTIFY changed)
    Q_PROPERTY(int extraScore MEMBER ExtraScore NOTIFY changed)
    Q_PROPERTY(QList<int> levelUpCaps MEMBER levelUpCaps NOTIFY changed)
    Q_PROPERTY(QUrl myTableImage READ MyTableImage NOTIFY changed)
    Q_PROPERTY(bool isCurrent READ IsCurrent NOTIFY changed)
    Q_PROPERTY(float progress MEMBER Progress NOTIFY changed)
    Q_PROPERTY(QList<QColor> medals MEMBER Medals NOTIFY changed)
    Q_PROPERTY(int newestMedal MEMBER NewestMedal NOTIFY changed)

public:
    using SceneObject::SceneObject;

    /// Shows the progress that this entity keeps.
    void Link(CoreEntity table);

    /// The player wants to play here.
    Q_INVOKABLE void ChoseMe();

    /// Takes the terms of this table from the catalogue.
    void SetId(int id);
    int Mode() const { return static_cast<int>(MyMode); }
    static QUrl PictureOf(GameMode mode);
    QUrl MyTableImage() const { return PictureOf(MyMode); }
    bool IsCurrent() const;

    int Id = 0;
    GameMode MyMode = GameMode::OfflineMatch;
    int EntryCoin = 0;
    int EntryGem = 0;
    int WinReward = 0;
    /// What rating and experience gain on top, in percent.
    int ExtraScore = 0;
    /// How many wins complete each level.
    QList<int> levelUpCaps;

    /// How much of the level is done, from 0 to 1.
    float Progress = 0;
    QList<QColor> Medals = TableMedals::ColorsAtLevel(0);
    /// The place in `Medals` of the one that a new level has just brought; -1 for none.
    int NewestMedal = -1;

signals:
    /// What the tile shows has changed, but not to a new level.
    void progressed();
    /// The tile shows a new level, which the player has just reached.
    void levelReached();

protected:
    void Start() override;

private:
    void ShowProgress(const TableUi& shown);

    CoreEntity linkEntity;
    /// The player has reached a new level that the tile has yet to show.
    bool levelUp = false;
};
