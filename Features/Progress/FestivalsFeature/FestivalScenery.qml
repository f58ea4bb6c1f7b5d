import QtQuick
import Game

/// A garland below the menu's header and, if special effects are on, small festival icons. The icons float down for 7
/// seconds each time they become visible. Then they stop, so that an idle menu isn't redrawn.
Item {
    id: scenery

    required property string drawing
    required property bool hasEffects

    Image {
        y: Theme.headerHeight - 10
        width: parent.width
        source: scenery.drawing + "-garland.svg"
        sourceSize.width: 1080
        fillMode: Image.TileHorizontally
    }

    Item {
        id: air

        /// How far the icons have fallen, from 0 (start) to 1 (at rest).
        property real fallen: 1

        objectName: "Special effects"
        anchors.fill: parent
        visible: scenery.hasEffects

        NumberAnimation on fallen { running: air.visible; from: 0; to: 1; duration: 7000; easing.type: Easing.OutSine }

        Repeater {
            model: 26

            Image {
                readonly property real depth: (index * 7 % 10) / 10

                x: air.width * (index * 0.618 % 1) - width / 2 + 40 * Math.sin(index + 9 * air.fallen)
                y: air.height * (0.16 + index * 0.028 - (1 - air.fallen) * (0.6 + 0.5 * depth))
                width: 36 + 44 * depth
                height: width
                rotation: 30 * Math.sin(3 * index + 7 * air.fallen)
                opacity: (0.25 + 0.4 * depth) * Math.min(1, 6 * air.fallen)
                source: scenery.drawing + "-motif.svg"
                sourceSize: Qt.size(width, height)
            }
        }
    }
}
