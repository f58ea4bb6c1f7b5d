import QtQuick
import Game

/// A check mark in a circle, for example on a claimed reward or a selected title.
Rounded {
    id: mark

    width: 56
    height: width
    radius: width / 2
    color: Theme.jade

    Image {
        anchors.centerIn: parent
        source: "qrc:/Assets/Icons/icon-check.svg"
        sourceSize: Qt.size(mark.width * 0.64, mark.width * 0.64)
    }
}
