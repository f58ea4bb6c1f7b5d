#include "Engine/Rows.h"

#include <QSet>

static QString IdOf(const QVariantMap& row)
{
    return row.value(QStringLiteral("id")).toString();
}

void Rows::Show(const QList<QVariantMap>& rows)
{
    RemoveAllBut(rows);
    for (int place = 0; place < rows.size(); ++place)
        Put(place, rows[place]);
    if (_rows.size() > rows.size())
        Remove(static_cast<int>(rows.size()), rowCount() - 1);
    // Told even if there are as many rows as before: a binding may have read the count in the middle of the changes.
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

void Rows::RemoveAllBut(const QList<QVariantMap>& rows)
{
    QSet<QString> staying;
    for (const auto& row : rows)
        staying.insert(IdOf(row));
    for (int place = rowCount() - 1; place >= 0; --place)
        if (!staying.contains(IdOf(_rows[place])))
            Remove(place, place);
}

void Rows::Put(int place, const QVariantMap& row)
{
    const auto id = IdOf(row);
    auto from = place;
    while (from < rowCount() && IdOf(_rows[from]) != id)
        ++from;
    if (from == rowCount()) {
        beginInsertRows({}, place, place);
        _rows.insert(place, row);
        return endInsertRows();
    }
    if (from != place) {
        beginMoveRows({}, from, from, {}, place);
        _rows.move(from, place);
        endMoveRows();
    }
    if (std::exchange(_rows[place], row) != row)
        emit dataChanged(index(place), index(place));
}

void Rows::Remove(int first, int last)
{
    beginRemoveRows({}, first, last);
    _rows.remove(first, last - first + 1);
    endRemoveRows();
}
