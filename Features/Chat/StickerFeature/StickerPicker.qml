import QtQuick
import Game

/// The stickers that the player can send, favourites first.
StickerPickerView {
    id: picker

    implicitHeight: 430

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
        cellWidth: Math.floor(width / Math.max(1, Math.round(width / 190)))
        cellHeight: cellWidth
        cacheBuffer: 0
        boundsBehavior: Flickable.StopAtBounds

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
