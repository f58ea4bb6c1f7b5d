import QtQuick
import Game

/// What the opponent may hold. A touch of the button opens and closes it above the player's hand.
CardChanceView {
    id: view

    property bool isOpen: false
    /// From the button up to the lower edge of the list.
    property real listDistance: 0

    width: 96
    height: 96

    RoundButton {
        anchors.fill: parent
        icon: "qrc:/Assets/Icons/icon-chances.svg"
        name: "Chances"
        onClicked: view.isOpen = !view.isOpen
    }

    Rectangle {
        id: list

        visible: opacity > 0
        opacity: view.isOpen ? 1 : 0
        y: -view.listDistance - height
        width: 1020
        height: ranks.height + 40
        radius: Theme.radius
        color: Theme.panel
        border { width: 3; color: Theme.panelEdge }

        Behavior on opacity { NumberAnimation { duration: Theme.calm } }

        MouseArea {
            anchors.fill: parent
            onClicked: view.isOpen = false
        }

        Grid {
            id: ranks

            anchors.centerIn: parent
            columns: 7
            rowSpacing: 16

            Repeater {
                // Nothing follows the cards while nobody looks.
                model: !list.visible ? [] : ["A", "2", "3", "4", "5", "6", "7", "8", "9", "10", "J", "Q", "K"]

                Column {
                    required property string modelData
                    required property int index

                    width: 142

                    Figure {
                        anchors.horizontalCenter: parent.horizontalCenter
                        text: parent.modelData
                        color: Theme.brassLight
                        font.pixelSize: 36
                    }
                    Figure {
                        anchors.horizontalCenter: parent.horizontalCenter
                        text: view.normalChances[parent.index] ?? "-"
                        font.pixelSize: 30
                    }
                    Figure {
                        anchors.horizontalCenter: parent.horizontalCenter
                        text: "♣ " + (view.clubsChances[parent.index] ?? "-")
                        color: Theme.textDim
                        font.pixelSize: 24
                    }
                }
            }
        }
    }
}
