import QtQuick
import Game

/// The stickers tab of the collection page, where the player can buy stickers. Tapping a sticker that they own adds or
/// removes the star that marks favourites.
StickerCollectionView {
    id: view

    Label {
        id: hint

        width: parent.width
        fontSize: Theme.smallSize
        color: Theme.textDim
        words: view.stickers.count > 0
            ? { persian: "استیکرهای ستاره‌دار در هر چت اول می‌آیند", english: "Starred stickers come first in every chat",
                arabic: "الملصقات المميزة بنجمة تظهر أولاً في كل دردشة" }
            : { persian: "به‌زودی", english: "Coming soon", arabic: "قريباً" }
    }

    GridView {
        id: grid

        anchors { left: parent.left; right: parent.right; top: hint.bottom; bottom: parent.bottom; topMargin: Theme.gap }
        clip: true
        model: view.stickers
        cellWidth: Math.floor(width / 4)
        cellHeight: 290
        cacheBuffer: 0

        delegate: Item {
            id: cell

            required property var row

            width: grid.cellWidth
            height: grid.cellHeight

            ItemTile {
                objectName: "item-" + cell.row.id
                anchors { fill: parent; margins: 7 }
                isOwned: cell.row.isOwned
                onClicked: cell.row.isOwned ? view.OnToggleClicked(cell.row.id, !cell.row.isFavorite) : view.ClickMe(cell.row.id)

                StickerPicture { anchors.horizontalCenter: parent.horizontalCenter; width: 200; height: 200; stickerId: cell.row.id }

                Row {
                    anchors.horizontalCenter: parent.horizontalCenter
                    spacing: 8
                    scale: Math.min(1, parent.width / width)

                    Image {
                        anchors.verticalCenter: parent.verticalCenter
                        visible: cell.row.isForVideo && !cell.row.isOwned
                        source: "qrc:/Assets/Icons/icon-video.svg"
                        sourceSize: Qt.size(36, 36)
                    }
                    ItemPrice { visible: !cell.row.isOwned; row: cell.row }
                    Label {
                        visible: cell.row.isOwned
                        fontSize: 28
                        color: Theme.textDim
                        persian: "دريافت شد"
                        english: "received"
                        arabic: "الواردة"
                    }
                }
            }

            Image {
                anchors { right: parent.right; top: parent.top; margins: 18 }
                visible: cell.row.isOwned
                source: "qrc:/Assets/Icons/icon-favourite" + (cell.row.isFavorite ? "" : "-off") + ".svg"
                sourceSize: Qt.size(52, 52)
                opacity: cell.row.isFavorite ? 1 : 0.6
            }
        }
    }
}
