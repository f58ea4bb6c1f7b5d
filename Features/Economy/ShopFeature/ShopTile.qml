import QtQuick
import Game

/// A tile with the image, contents and price of a product.
Rectangle {
    id: tile

    required property var row
    required property int index

    signal clicked()

    objectName: "product-" + row.id
    radius: Theme.radius
    border { width: 3; color: row.discount > 0 ? Theme.brass : Theme.panelEdge }
    gradient: Gradient {
        GradientStop { position: 0; color: Theme.feltLight }
        GradientStop { position: 1; color: touch.pressed ? Theme.feltLight : Theme.panel }
    }
    scale: 0
    // Qt can't convert touch positions to the coordinates of an item with scale 0. If the tile were enabled then, it
    // would receive taps that are meant for other items.
    enabled: scale > 0

    SequentialAnimation on scale {
        PauseAnimation { duration: 100 * Math.max(0, tile.index) }
        NumberAnimation { to: 1; duration: 200 }
    }

    MouseArea { id: touch; anchors.fill: parent; onClicked: tile.clicked() }

    Image {
        anchors {
            left: parent.left
            right: parent.right
            top: parent.top
            bottom: contents.top
            margins: 8
            topMargin: 14
            bottomMargin: -8
        }
        fillMode: Image.PreserveAspectFit
        sourceSize.width: 280
        asynchronous: true
        source: tile.row.picture
    }

    Column {
        id: contents

        anchors { bottom: price.top; bottomMargin: 8 }
        width: parent.width

        Label {
            anchors.horizontalCenter: parent.horizontalCenter
            visible: tile.row.days !== undefined
            words: tile.row.days
            heavy: true
            fontSize: 46
            color: Theme.brassLight
        }

        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: 10
            scale: Math.min(1, (tile.width - 56) / width)

            Figure {
                anchors.verticalCenter: parent.verticalCenter
                visible: tile.row.days !== undefined && tile.row.sign !== ""
                text: "+"
            }
            Image {
                anchors.verticalCenter: parent.verticalCenter
                visible: tile.row.sign !== ""
                source: tile.row.sign ? "qrc:/Assets/Icons/" + tile.row.sign + ".svg" : ""
                sourceSize: Qt.size(48, 48)
            }
            Label { words: tile.row.amount; heavy: true; fontSize: 42 }
        }
    }

    MoneyButton {
        id: price

        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 18 }
        width: Math.min(340, parent.width - 32)
        price: tile.row.price
        isInDollars: tile.row.isInDollars
        icon: tile.row.isForGems ? "qrc:/Assets/Icons/gem.svg" : ""
        face: tile.row.isForGems ? Theme.sapphire : Theme.jade
        edge: tile.row.isForGems ? Theme.sapphireDark : Theme.jadeDark
        onClicked: tile.clicked()
    }

    Loader {
        anchors { right: parent.right; top: parent.top; margins: 14 }
        active: tile.row.isSuggested
        sourceComponent: SuggestedByView {}
    }

    DiscountBadge { percent: tile.row.discount }
}
