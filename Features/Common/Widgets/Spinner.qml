import QtQuick
import Game

/// A rotating loading indicator. It fades in slowly, so that it is hardly visible during short waits.
Item {
    id: spinner

    width: 200
    height: 200

    RotationAnimation on rotation {
        from: 0
        to: 360
        duration: 1600
        loops: Animation.Infinite
        running: spinner.visible
    }
    NumberAnimation on opacity { from: 0; to: 1; duration: 800; easing.type: Easing.InQuart; running: spinner.visible }

    Repeater {
        model: 4

        Rectangle {
            readonly property real angle: index * Math.PI / 2

            x: 100 + 66 * Math.cos(angle) - width / 2
            y: 100 + 66 * Math.sin(angle) - height / 2
            width: 44
            height: 44
            radius: 22
            color: index % 2 ? Theme.brass : Theme.ivory
        }
    }
}
