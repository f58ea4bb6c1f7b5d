import QtQuick
import Game

/// Shows the remaining seconds, surrounded by marks that lose their colour one by one.
Rectangle {
    id: ring

    required property MatchClocksView view
    property color ink: Theme.jade

    height: width
    radius: width / 2
    color: Theme.night
    border { width: 3; color: ink }
    LayoutMirroring.enabled: false

    Repeater {
        model: ring.view.allMarks

        // Don't add a radius: Qt's software renderer crashes when it draws a rectangle with very small rounded corners
        // upside down.
        Rectangle {
            required property int index

            x: (ring.width - width) / 2
            y: ring.width * 0.045
            width: ring.width * 0.05
            height: ring.width * 0.12
            antialiasing: true
            color: index < ring.view.marks ? ring.ink : Theme.panelLight
            transform: Rotation { origin { x: ring.width * 0.025; y: ring.width * 0.455 } angle: -360 * index / ring.view.allMarks }
        }
    }

    Digits { anchors.centerIn: parent; number: ring.view.seconds; fontSize: ring.width * 0.38 }
}
