import QtQuick
import Game

/// A progress bar for values from 0 to 1. Use the properties of `label` to display a number or text on it.
Rounded {
    id: bar

    property real value
    property color fill: Theme.jade
    property alias label: label

    implicitWidth: 400
    implicitHeight: 44
    radius: height / 2
    color: Theme.night
    border { width: 2; color: Theme.panelEdge }

    Rounded {
        anchors { left: parent.left; top: parent.top; bottom: parent.bottom; margins: 4 }
        visible: bar.value > 0
        width: Math.max(height, (bar.width - 8) * Math.min(1, bar.value))
        radius: height / 2
        gradient: Gradient {
            GradientStop { position: 0; color: Qt.lighter(bar.fill, 1.2) }
            GradientStop { position: 1; color: Qt.darker(bar.fill, 1.15) }
        }
    }

    Digits {
        id: label

        anchors.centerIn: parent
        outlined: true
        fontSize: Math.max(28, bar.height * 0.62)
    }
}
