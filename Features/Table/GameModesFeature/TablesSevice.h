#pragma once

#include "Features/Common/GameModes/GameModeVeiw.h"

/// Provides the card tables, each with its game mode and entry fee. Converts the player's progress to and from a string.
class TablesSevice : public SceneObject, public Singleton<TablesSevice> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QList<GameModeVeiw*> table MEMBER table NOTIFY changed)
    Q_PROPERTY(GameModeVeiw* offlineTable MEMBER offlineTable)

public:
    GameModeVeiw* DefaultTable() const { return table.isEmpty() ? offlineTable : table.first(); }

    /// A progress record has one entry for each table, as in "1-4-2|2-0-1". Here, "1-4-2" means 2 wins at level 4 of table 1.
    void LoadProgress(const QString& record) const;
    QString ProgressRecord() const;
    /// Returns the level at this table, or 0 if the record doesn't contain the table.
    static int LevelIn(const QString& record, int id);

    /// The tables that the player can select. The first one is the default.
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
