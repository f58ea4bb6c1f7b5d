import QtQuick
import Game

/// The cross in the corner of a window.
Item {
    id: button

    signal clicked()

    width: 96
    height: 96
    Accessible.role: Accessible.Button
    Accessible.name: "Close"

    Rectangle {
        anchors.centerIn: parent
        width: 72
        height: 72
        radius: 36
        color: touch.pressed ? Theme.feltLight : Theme.night
        scale: touch.pressed ? 0.9 : 1

        Behavior on scale { NumberAnimation { duration: Theme.quick } }

        Repeater {
            model: [45, -45]

            Rectangle {
                anchors.centerIn: parent
                width: 34
                height: 6
                radius: 3
                rotation: modelData
                color: Theme.textDim
                antialiasing: true
            }
        }
    }

    MouseArea {
        id: touch

        anchors.fill: parent
        onClicked: button.clicked()
    }
}
