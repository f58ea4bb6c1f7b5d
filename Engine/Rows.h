#pragma once

#include <QAbstractListModel>
#include <QtQml/qqmlregistration.h>

/// The model of a `ListView`, `GridView` or `Repeater`. Each delegate receives its row in a required property named `row`. The model's
/// owner passes the current rows to `Show`:
///
///     Q_PROPERTY(Rows* friends READ Friends CONSTANT)
///     _friends.Show({{{"id", id}, {"name", name}}, …});
///
/// Rows are identified by their "id". Rows that are also in the new list keep their delegates, and a scrolled view keeps its position.
class Rows : public QAbstractListModel {
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(int count READ rowCount NOTIFY countChanged)

public:
    using QAbstractListModel::QAbstractListModel;

    void Show(const QList<QVariantMap>& rows);
    const QList<QVariantMap>& All() const { return _rows; }

    // For long lists that change only at their ends. Unlike `Show`, these functions don't compare all rows.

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
