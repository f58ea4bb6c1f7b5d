import QtQuick
import Game

/// A tile for an item that can be locked, owned or selected. Its children are placed below the picture.
Rectangle {
    id: tile

    property alias picture: picture.source
    /// An image that is drawn behind `picture`, such as the avatar if `picture` is a border.
    property alias behind: behind.source
    property bool isOwned: true
    property bool isChosen: false
    property bool isLookedAt: false
    /// If true, a tap anywhere on the tile enlarges the picture, and `clicked` isn't emitted.
    property bool magnifies: false
    default property alias caption: caption.data

    signal clicked()

    implicitWidth: 230
    implicitHeight: 290
    radius: Theme.radius
    color: isOwned ? Theme.panelLight : Theme.night
    border { width: isChosen || isLookedAt ? 6 : 2; color: isChosen ? Theme.brass : isLookedAt ? Theme.ivory : Theme.panelEdge }
    scale: touch.pressed ? 0.96 : 1

    Behavior on scale { NumberAnimation { duration: Theme.quick } }

    MouseArea { id: touch; anchors.fill: parent; onClicked: tile.clicked() }

    Image {
        id: behind

        anchors.centerIn: picture
        width: Math.min(picture.width, picture.height) * 0.8
        height: width
        sourceSize.height: 200
        asynchronous: true
        opacity: tile.isOwned ? 1 : 0.4
    }

    Image {
        id: picture

        anchors { left: parent.left; right: parent.right; top: parent.top; bottom: caption.top; margins: 18; bottomMargin: 4 }
        fillMode: Image.PreserveAspectFit
        sourceSize.height: 200
        asynchronous: true
        opacity: tile.isOwned ? 1 : 0.7
    }

    Column {
        id: caption

        anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 14 }
    }

    Loader {
        anchors.fill: parent
        active: tile.magnifies
        sourceComponent: KestromMagnifier { target: picture; magnifyCoef: 3; rotationOnMagnifying: -4; sparkles: true }
    }

    Rounded {
        anchors { right: parent.right; top: parent.top; margins: 10 }
        visible: tile.isChosen || !tile.isOwned
        width: 56
        height: 56
        radius: 28
        color: tile.isChosen ? Theme.jade : Theme.panel

        Image {
            anchors.centerIn: parent
            source: "qrc:/Assets/Icons/icon-" + (tile.isChosen ? "check" : "lock") + ".svg"
            sourceSize: Qt.size(36, 36)
        }
    }
}
