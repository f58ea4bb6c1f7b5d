#pragma once

#include <QQuickItem>

/// A delegate for a view of `Rows` that change often. It writes each value of its row to the delegate's property of the same name. If that
/// property is an alias of a C++ property, such as `Text.text`, this creates no garbage for QML to collect, unlike `required property var
/// row`, which allocates every string and colour again. A reused delegate keeps its old values for names that are missing in the new row.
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
