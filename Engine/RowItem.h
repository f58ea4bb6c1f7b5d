#pragma once

#include <QQuickItem>

/// A delegate for a list of `Rows` that changes all the time. Each value of its row goes straight into the property of
/// the same name, best an alias: where `required property var row` makes every text and colour anew for QML's garbage
/// collector, this makes nothing. A reused one keeps what its new row does not name.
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
