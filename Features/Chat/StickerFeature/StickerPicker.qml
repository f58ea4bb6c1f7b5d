import QtQuick
import Game

/// The stickers that the player can send, favourites first.
StickerPickerView {
    id: picker

    /// The maximum height. If the stickers don't fit, the list scrolls.
    required property int highest
    readonly property int columns: stickers.count > 8 && width > 880 ? 5 : 4

    height: Math.min(highest, Math.max(2, Math.ceil(stickers.count / columns)) * grid.cellHeight + 24)

    Rectangle {
        anchors.fill: parent
        radius: Theme.radius
        color: Theme.night
        border { width: 2; color: Theme.panelEdge }
    }

    GridView {
        id: grid

        anchors { fill: parent; margins: 12 }
        clip: true
        model: picker.stickers
        cellWidth: Math.floor(width / picker.columns)
        cellHeight: cellWidth
        cacheBuffer: 0
        boundsBehavior: Flickable.DragOverBounds

        delegate: MouseArea {
            id: cell

            required property var row

            objectName: "sticker-" + row.id
            width: grid.cellWidth
            height: grid.cellHeight
            scale: pressed ? 0.9 : 1
            onClicked: picker.ClickMe(row.id)

            StickerPicture { anchors { fill: parent; margins: 8 } stickerId: cell.row.id }
            Image { visible: cell.row.isFavorite; source: "qrc:/Assets/Icons/icon-favourite.svg"; sourceSize: Qt.size(40, 40) }
        }
    }
}
