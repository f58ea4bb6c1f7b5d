#pragma once

#include <QQuickItem>

/// A delegate for a view of `Rows` that change often. It writes each value of its row to the delegate's property of the same name. For
/// strings and colours, use aliases of C++ properties, such as `Text.text`. Writing to these creates no garbage for QML to collect. A
/// delegate with `required property var row` would allocate every string and colour again whenever its row changes. A reused delegate
/// keeps its old values for names that are missing in the new row.
///
///     delegate: RowItem { property alias text: words.text; Text { id: words } }
class RowItem : public QQuickItem {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantMap row READ Row WRITE ApplyRow NOTIFY rowChanged REQUIRED)

public:
    using QQuickItem::QQuickItem;

    QVariantMap Row() const { return _row; }
    void ApplyRow(const QVariantMap& row);

signals:
    void rowChanged();

protected:
    void componentComplete() override;

private:
    QVariantMap _row;
};
