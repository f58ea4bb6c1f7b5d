import QtQuick
import Game

/// The background image of the menu and the matchmaking screen. It covers its parent.
Image {
    anchors.centerIn: parent
    width: Math.max(parent.width, parent.height * 1080 / 2400)
    height: width * 2400 / 1080
    sourceSize: Qt.size(1080, 2400)
    source: "qrc:/Assets/Scenery/menu.svg"
    asynchronous: true
}
