#include "Features/Table/GameModesFeature/TablesSevice.h"

namespace {

struct Progress {
    int Level = 0;
    int Wins = 0;
};

/// Returns the progress at this table, or an empty `Progress` if the table's entry is missing or incomplete. If there are several entries
/// for the table, the first one is used.
Progress FindProgress(const QString& record, int id)
{
    for (const auto& entry : record.split('|')) {
        const auto fields = entry.split('-');
        const auto isOfThisTable = fields.first() == QString::number(id);
        const auto isComplete = fields.size() >= 3;
        if (isOfThisTable)
            return isComplete ? Progress{.Level = fields[1].toInt(), .Wins = fields[2].toInt()} : Progress();
    }
    return {};
}

} // namespace

void TablesSevice::LoadProgress(const QString& record) const
{
    for (const auto entity : core.All<Table>()) {
        auto* tile = entity.Get<Table>().table;
        const auto [level, wins] = FindProgress(record, tile->Id);
        entity.Replace<Table>(tile, level, wins);
        entity.Replace<TableUi>(level, wins);
    }
}

QString TablesSevice::ProgressRecord() const
{
    QStringList entries;
    for (const auto entity : core.All<Table>()) {
        const auto& [tile, level, wins] = entity.Get<Table>();
        entries.append(QString("%1-%2-%3").arg(tile->Id).arg(level).arg(wins));
    }
    return entries.join('|');
}

int TablesSevice::LevelIn(const QString& record, int id)
{
    return FindProgress(record, id).Level;
}
