#pragma once

#include "Engine/SceneObject.h"
#include "Features/Common/GameModes/Components.h"
#include "Features/Common/GameModes/TableMedals.h"

/// A table, with its mode, fee, rewards and the player's progress. The menu displays a tile for each table, except for the tables for
/// offline matches and for matches against friends.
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

    /// Connects this table to the entity that stores the player's progress. The table's tile is updated whenever the entity's `TableUi`
    /// changes.
    void Link(CoreEntity table);

    /// Selects this table and displays new wins on its tile, unless a search for an opponent is running.
    Q_INVOKABLE void ChoseMe();

    /// Sets the id, and loads the table's mode, fee and rewards from `TableCatalogue`.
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
    /// Bonus on rating and experience gains, in percent.
    int ExtraScore = 0;
    /// The number of wins needed to complete each level.
    QList<int> levelUpCaps;

    /// Progress towards the next level, from 0 to 1.
    float Progress = 0;
    QList<QColor> Medals = TableMedals::ColorsAtLevel(0);
    /// The index in `Medals` of the medal for a newly reached level, or -1.
    int NewestMedal = -1;

signals:
    /// Emitted when `TableUi` is updated, unless `levelReached` is emitted instead.
    void progressed();
    /// Emitted when the table is selected and its tile displays a newly reached level.
    void levelReached();

protected:
    void Start() override;

private:
    void ShowProgress(const TableUi& shown);

    CoreEntity linkEntity;
    /// True if the tile is about to display a newly reached level.
    bool levelUp = false;
};
