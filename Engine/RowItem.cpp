#include "Engine/RowItem.h"

void RowItem::ApplyRow(const QVariantMap& row)
{
    _row = row;
    if (!isComponentComplete())
        return;
    for (const auto& [name, value] : row.asKeyValueRange()) {
        const auto index = metaObject()->indexOfProperty(qPrintable(name));
        if (index >= 0)
            metaObject()->property(index).write(this, value);
    }
    emit rowChanged();
}

/// Applies the row only now, because the first evaluation of the bindings would overwrite values that were set earlier.
void RowItem::componentComplete()
{
    QQuickItem::componentComplete();
    ApplyRow(_row);
}
