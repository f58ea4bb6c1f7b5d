import QtQuick
import Game

/// A carousel with one large item in the middle, and a grid of the same items. The box between them shows whether the
/// player owns the large item, or how to get it.
CatalogueView {
    id: view

    readonly property var centredRow: carousel.currentItem?.row ?? ({})

    function moveToOrClick(position, id) {
        if (position === carousel.currentIndex)
            ClickMe(id);
        else
            carousel.currentIndex = position;
    }

    onStartPositionFound: position => {
        carousel.positionViewAtIndex(position, ListView.SnapPosition);
        carousel.currentIndex = position;
    }

    Image {
        anchors.centerIn: carousel
        width: 1.7 * carousel.height
        height: 1.1 * carousel.height
        source: "qrc:/Assets/Dailies/rays.svg"
        sourceSize: Qt.size(512, 512)
        asynchronous: true
        opacity: 0.7
    }

    ListView {
        id: carousel

        width: parent.width
        height: 380
        clip: true
        model: view.items
        orientation: ListView.Horizontal
        highlightRangeMode: ListView.StrictlyEnforceRange
        preferredHighlightBegin: (width - height) / 2
        preferredHighlightEnd: (width + height) / 2
        highlightMoveDuration: Theme.calm
        cacheBuffer: 0

        delegate: ItemPicture {
            required property int index
            required row

            width: carousel.height
            height: carousel.height
            sharpness: 400
            scale: index === carousel.currentIndex ? 1 : 0.62
            opacity: index === carousel.currentIndex ? 1 : 0.55

            Behavior on scale { NumberAnimation { duration: Theme.quick } }
        }

        // All pictures share one `MouseArea`, because `GameWindow` ignores the second tap of a double tap if it hits a
        // different item. If each picture had its own `MouseArea`, the first tap could move another picture under the
        // finger.
        MouseArea {
            anchors.fill: parent
            onClicked: mouse => {
                const steps = Math.round((mouse.x - width / 2) / height);
                const position = carousel.currentIndex + (view.LayoutMirroring.enabled ? -steps : steps);
                if (position >= 0 && position < carousel.count)
                    view.moveToOrClick(position, view.centredRow.id);
            }
        }
    }

    Rectangle {
        id: summary

        anchors { left: parent.left; right: parent.right; top: carousel.bottom; topMargin: Theme.gap }
        height: 150
        radius: Theme.radius
        color: Theme.night

        Label {
            anchors { left: parent.left; right: action.left; top: parent.top; bottom: parent.bottom; margins: 12; leftMargin: 36 }
            visible: !price.visible
            horizontalAlignment: action.visible ? Text.AlignLeft : Text.AlignHCenter
            autoSize: true
            heavy: (view.centredRow.isOwned || view.centredRow.isWorn) ?? false
            fontSize: heavy ? Theme.textSize : 34
            color: view.centredRow.isWorn ? Theme.brassLight : Theme.text
            words: view.centredRow.isWorn ? { persian: "در حال استفاده", english: "In use", arabic: "قيد الاستخدام" }
                : !view.centredRow.isOwned ? view.centredRow.howToGet
                : { persian: "مال شماست", english: "Owned", arabic: "ضمن مقتنياتك" }
        }

        ItemPrice {
            id: price

            anchors { left: parent.left; leftMargin: 36; verticalCenter: parent.verticalCenter }
            visible: !view.centredRow.isOwned && (view.centredRow.hasPrice ?? false)
            row: view.centredRow
            size: 44
            spacing: Theme.gap

            LevelRequirement { row: view.centredRow; size: 32 }
        }

        PushButton {
            id: action

            readonly property bool isOwned: view.centredRow.isOwned ?? false

            anchors { right: parent.right; rightMargin: Theme.gap; verticalCenter: parent.verticalCenter }
            objectName: "collection-action"
            width: visible ? 300 : 0
            height: 104
            visible: isOwned ? !view.centredRow.isWorn : price.visible
            persian: isOwned ? "انتخاب کنید" : "خرید"
            english: isOwned ? "Select" : "Buy"
            arabic: isOwned ? "اختر" : "اشتر"
            onClicked: view.ClickMe(view.centredRow.id)
        }
    }

    GridView {
        id: grid

        readonly property int gap: 14

        anchors { left: parent.left; right: parent.right; top: summary.bottom; bottom: parent.bottom; topMargin: Theme.gap }
        // Each tile leaves a gap on its right, even in a mirrored layout. Moving the grid by half a gap centres the
        // tiles.
        transform: Translate { x: grid.gap / 2 }
        clip: true
        model: view.items
        cellWidth: Math.floor(width / 4)
        cellHeight: 310
        cacheBuffer: 0

        delegate: ItemTile {
            id: tile

            required property int index
            required property var row

            objectName: "item-" + row.id
            width: grid.cellWidth - grid.gap
            height: grid.cellHeight - grid.gap
            picture: row.picture
            behind: row.behind
            isOwned: row.isOwned
            isChosen: row.isWorn
            isLookedAt: index === carousel.currentIndex
            onClicked: view.moveToOrClick(index, row.id)

            ItemPrice {
                anchors.horizontalCenter: parent.horizontalCenter
                visible: !tile.row.isOwned
                columns: 1
                rowSpacing: -8
                row: tile.row
            }
        }
    }
}
