#pragma once

#include <QAbstractListModel>
#include <QtQml/qqmlregistration.h>

/// What a `ListView` or `GridView` shows. A view owns one and says what the list is now; a delegate reads its
/// own part through `required property var row`:
///
///     Q_PROPERTY(Rows* friends READ Friends CONSTANT)
///     _friends.Show({{{"id", id}, {"name", name}}, …});
///
/// Rows are told apart by their "id": those that stay keep their pictures, and the list keeps its place.
class Rows : public QAbstractListModel {
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(int count READ rowCount NOTIFY countChanged)

public:
    using QAbstractListModel::QAbstractListModel;

    void Show(const QList<QVariantMap>& rows);
    const QList<QVariantMap>& All() const { return _rows; }

    // For a list that only grows, however long it is.

    void Prepend(const QVariantMap& row);
    void KeepFirst(int count);

    int rowCount(const QModelIndex& = {}) const override { return static_cast<int>(_rows.size()); }
    QVariant data(const QModelIndex& index, int) const override { return _rows.value(index.row()); }
    QHash<int, QByteArray> roleNames() const override { return {{Qt::UserRole, "row"}}; }

signals:
    void countChanged();

private:
    void RemoveRowsMissingIn(const QList<QVariantMap>& rows);
    void PlaceRow(int position, const QVariantMap& row);
    void Remove(int first, int last);

    QList<QVariantMap> _rows;
};
