import QtQuick
import Game

/// The hall in which the menu stands. It covers its parent.
Image {
    anchors.centerIn: parent
    width: Math.max(parent.width, parent.height * 1080 / 2400)
    height: width * 2400 / 1080
    sourceSize: Qt.size(1080, 2400)
    source: "qrc:/Assets/Scenery/menu.svg"
    asynchronous: true
}
