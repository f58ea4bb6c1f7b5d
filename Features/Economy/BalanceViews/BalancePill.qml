import QtQuick
import Game

/// A balance with its icon on the left, or on the right in Persian and Arabic.
Item {
    id: pill

    property int amount
    property alias icon: sign.source
    property bool leadsToShop: true
    readonly property alias sign: sign
    /// How far the touch area extends above and below the balance.
    property real reachUp: 0
    property real reachDown: 0

    signal clicked()

    function bounce() { bouncing.restart(); }

    width: 250
    height: 66

    Rounded {
        anchors { fill: parent; leftMargin: 24; topMargin: 4; bottomMargin: 4 }
        radius: height / 2
        color: touch.pressed ? Theme.feltLight : Theme.panel
        border { width: 2; color: Theme.panelEdge }
    }

    Image {
        id: sign

        anchors { left: parent.left; verticalCenter: parent.verticalCenter }
        width: 66
        height: 66
        sourceSize: Qt.size(66, 66)

        NumberAnimation on scale { id: bouncing; running: false; from: 1.3; to: 1; duration: Theme.calm }
    }

    Item {
        anchors { left: sign.right; right: pill.leadsToShop ? more.left : parent.right; margins: 6; top: parent.top; bottom: parent.bottom }

        Digits {
            x: (parent.width - width) / 2
            anchors.verticalCenter: parent.verticalCenter
            scale: Math.min(1, parent.width / width)
            number: pill.amount
            fontSize: 34

            // Persian digits differ in width. Without the animation, the number would jitter while it counts up or
            // down.
            Behavior on x { NumberAnimation { duration: Theme.calm } }
        }
    }

    Rounded {
        id: more

        anchors { right: parent.right; rightMargin: 8; verticalCenter: parent.verticalCenter }
        visible: pill.leadsToShop
        width: 42
        height: 42
        radius: 21
        color: Theme.jade

        Rectangle { anchors.centerIn: parent; width: 22; height: 6; radius: 3; color: Theme.ivory }
        Rectangle { anchors.centerIn: parent; width: 6; height: 22; radius: 3; color: Theme.ivory }
    }

    MouseArea {
        id: touch
        anchors { fill: parent; margins: -4; topMargin: -pill.reachUp; bottomMargin: -pill.reachDown }
        enabled: pill.leadsToShop
        onClicked: pill.clicked()
    }
}
