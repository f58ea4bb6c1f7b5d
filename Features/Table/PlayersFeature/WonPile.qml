import QtQuick
import Game

/// Where the cards that a seat has won pile up. One sticks out for each sweep.
Item {
    id: pile

    required property PlayerView view

    width: 110
    height: width * 1.4

    Repeater {
        model: 5

        Image {
            required property int index
            readonly property bool isOut: index < pile.view.soorLumps

            x: isOut ? -34 - index * 16 : 0
            y: 14 + index * 6
            width: pile.width
            height: pile.height * 0.86
            rotation: -90
            sourceSize: Qt.size(300, 420)
            source: pile.view.cardBack
            visible: isOut || x < -1

            Behavior on x { NumberAnimation { duration: 300; easing.type: Easing.OutBack } }
        }
    }
}
