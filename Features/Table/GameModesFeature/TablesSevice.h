#pragma once

#include "Features/Common/GameModes/GameModeVeiw.h"

/// The tables of the game.
class TablesSevice : public SceneObject, public Singleton<TablesSevice> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QList<GameModeVeiw*> table MEMBER table NOTIFY changed)
    Q_PROPERTY(GameModeVeiw* offlineTable MEMBER offlineTable)

public:
    GameModeVeiw* DefaultTable() const { return table.isEmpty() ? offlineTable : table.first(); }

    /// A record holds the id, the level and the progress of each table, joined by "-", the tables by "|".
    void LoadProgress(const QString& record) const;
    QString ProgressRecord() const;
    /// 0 for a table that the record doesn't hold.
    static int LevelIn(const QString& record, int id);

    /// Those that the player chooses among. The first is the default.
    QList<GameModeVeiw*> table;
    GameModeVeiw* offlineTable = new GameModeVeiw(this);
    GameModeVeiw* friendsStandardTable = NewTable(101);
    GameModeVeiw* friendsQuickTable = NewTable(102);

private:
    GameModeVeiw* NewTable(int id)
    {
        auto* made = new GameModeVeiw(this);
        made->SetId(id);
        return made;
    }
};
