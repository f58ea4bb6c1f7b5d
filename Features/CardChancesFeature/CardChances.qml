import QtQuick
import Game

/// The chances as a table that a touch of the button opens and closes beside the cards.
CardChanceView {
    id: view

    property bool isOpen: false

    width: 96
    height: 96

    RoundButton {
        anchors.fill: parent
        icon: "qrc:/Assets/icon-chances.svg"
        name: "Chances"
        onClicked: view.isOpen = !view.isOpen
    }

    Rectangle {
        visible: opacity > 0
        opacity: view.isOpen ? 1 : 0
        anchors { bottom: parent.top; left: parent.left; bottomMargin: 20 }
        width: 420
        height: table.height + 48
        radius: Theme.radius
        color: Theme.shade
        border { width: 3; color: Theme.panelEdge }

        Behavior on opacity { NumberAnimation { duration: Theme.calm } }

        Column {
            id: table

            x: 24
            y: 24
            width: parent.width - 48

            Label {
                width: parent.width
                fontSize: 26
                color: Theme.textDim
                persian: "احتمال در دست حریف"
                english: "In the opponent's hand"
                arabic: "في يد الخصم"
            }

            Repeater {
                model: ["A", "2", "3", "4", "5", "6", "7", "8", "9", "10", "J", "Q", "K"]

                Item {
                    required property string modelData
                    required property int index

                    width: table.width
                    height: 50

                    Figure {
                        anchors.verticalCenter: parent.verticalCenter
                        text: parent.modelData
                        color: Theme.brassLight
                        font.pixelSize: 32
                    }
                    Figure {
                        anchors.verticalCenter: parent.verticalCenter
                        x: 60
                        width: 150
                        horizontalAlignment: Text.AlignRight
                        text: view.normalChances[parent.index] ?? "-"
                        font.pixelSize: 30
                    }
                    Image {
                        anchors.verticalCenter: parent.verticalCenter
                        x: 236
                        width: 26
                        height: 26
                        source: "qrc:/Assets/suit-clubs.svg"
                        opacity: 0.7
                    }
                    Figure {
                        anchors.verticalCenter: parent.verticalCenter
                        x: 222
                        width: 150
                        horizontalAlignment: Text.AlignRight
                        text: view.clubsChances[parent.index] ?? "-"
                        color: Theme.textDim
                        font.pixelSize: 30
                    }
                }
            }
        }
    }
}
