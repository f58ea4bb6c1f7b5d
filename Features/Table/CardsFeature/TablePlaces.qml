import QtQuick

/// The 17 places for cards on the table, in four rows. The top row is filled last, because the speech bubble of `Robot`
/// appears there.
Item {
    id: places

    readonly property real cardWidth: Math.min(158, (height / 4 - 22) / 1.4)
    readonly property real cardHeight: cardWidth * 1.4
    readonly property real columnWidth: cardWidth + 20
    readonly property real rowHeight: Math.min(cardHeight + 36, height / 4)

    Repeater {
        model: 17

        Item {
            required property int index
            readonly property int row: [1, 2, 3, 0, 0][Math.floor(index / 4)]
            // The 17th place overlaps the two places in the middle of the top row.
            readonly property real column: index === 16 ? 1.5 : index % 4

            width: places.cardWidth
            height: places.cardHeight
            x: places.width / 2 + (column - 1.5) * places.columnWidth - width / 2
            y: places.height / 2 + (row - 1.5) * places.rowHeight - height / 2
        }
    }
}
