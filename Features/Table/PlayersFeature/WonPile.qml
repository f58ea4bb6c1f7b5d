import QtQuick
import Game

/// The place for a player's pile of won cards. The cards that stick out represent sweeps.
Rectangle {
    id: pile

    required property PlayerView view
    /// 1 if the cards for sweeps stick out at the bottom of the pile, -1 if they stick out at the top.
    property int direction: 1

    width: 96
    height: width * 1.4
    radius: 10
    color: "#22000000"
    border { width: 2; color: Qt.alpha(Theme.brass, 0.3) }

    Repeater {
        model: 5

        CardBack {
            required property int index
            property real out: index < pile.view.soorLumps ? 1 : 0

            y: pile.direction * out * (index + 1) * 40
            z: 5 - index
            width: pile.width
            height: pile.height
            rotation: out * (index % 2 ? 7 : -7)
            source: pile.view.cardBack
            visible: index < pile.view.soorLumps

            Behavior on out { NumberAnimation { duration: 300; easing.type: Easing.OutBack } }

            Image {
                anchors.horizontalCenter: parent.horizontalCenter
                y: pile.direction > 0 ? parent.height - height + 4 : -4
                source: "qrc:/Assets/Scenery/sweep.svg"
                sourceSize: Qt.size(44, 44)
            }
        }
    }
}
