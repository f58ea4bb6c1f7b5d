#pragma once

#include <QQuickItem>

/// A delegate for `Rows` that change often. It copies each value of its row to its own property of the same name:
///
///     delegate: RowItem { property alias text: words.text; Text { id: words } }
///
/// If a new row lacks a value, the property keeps the old one.
///
/// For strings and colours, use aliases of C++ properties, such as `Text.text`. Updating these aliases creates no garbage for QML to
/// collect. A delegate with `required property var row` would allocate all strings and colours again whenever its row changes.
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
