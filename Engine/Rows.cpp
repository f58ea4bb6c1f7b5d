/*
 * Turns the current list into a new one by small steps, each announced to the view, so that
 * delegates of remaining rows survive. `Show` first removes rows that are gone, then places the
 * new rows from the top down.
 */
#include "Engine/Rows.h"

#include <QSet>

static QString IdOf(const QVariantMap& row)
{
    return row.value(QStringLiteral("id")).toString();
}

void Rows::Show(const QList<QVariantMap>& rows)
{
    RemoveRowsMissingIn(rows);
    for (int position = 0; position < rows.size(); ++position)
        PlaceRow(position, rows[position]);
    // Rows are left over if an id occurred more often before. From A, A to A, both pass the first
    // step, and the second A is removed here.
    if (_rows.size() > rows.size())
        Remove(static_cast<int>(rows.size()), rowCount() - 1);
    // Emit this even if the count is the same as before, because a binding may have read the count in the middle of the changes.
    emit countChanged();
}

void Rows::Prepend(const QVariantMap& row)
{
    beginInsertRows({}, 0, 0);
    _rows.prepend(row);
    endInsertRows();
    emit countChanged();
}

void Rows::KeepFirst(int count)
{
    if (count >= rowCount())
        return;
    Remove(count, rowCount() - 1);
    emit countChanged();
}

void Rows::RemoveRowsMissingIn(const QList<QVariantMap>& rows)
{
    QSet<QString> idsToKeep;
    for (const auto& row : rows)
        idsToKeep.insert(IdOf(row));
    // Going backwards keeps the positions that are still to be checked valid after a removal.
    for (int position = rowCount() - 1; position >= 0; --position)
        if (!idsToKeep.contains(IdOf(_rows[position])))
            Remove(position, position);
}

void Rows::PlaceRow(int position, const QVariantMap& row)
{
    const auto id = IdOf(row);
    // Rows above `position` are already in place, so the search begins here. A repeated id
    // therefore finds a later row or inserts a new one.
    auto current = position;
    while (current < rowCount() && IdOf(_rows[current]) != id)
        ++current;
    if (current == rowCount()) {
        beginInsertRows({}, position, position);
        _rows.insert(position, row);
        return endInsertRows();
    }
    if (current != position) {
        beginMoveRows({}, current, current, {}, position);
        _rows.move(current, position);
        endMoveRows();
    }
    if (_rows[position] == row)
        return;
    _rows[position] = row;
    emit dataChanged(index(position), index(position));
}

void Rows::Remove(int first, int last)
{
    beginRemoveRows({}, first, last);
    _rows.remove(first, last - first + 1);
    endRemoveRows();
}
