import QtQuick
import Game

/// A medal in any colour. As a shadow it is one that is still to be won.
Rounded {
    width: 56
    height: width
    radius: width / 2

    Image {
        anchors.fill: parent
        source: "qrc:/Assets/Tables/medal.svg"
        sourceSize: Qt.size(width, height)
        opacity: parent.color.a < 1 ? 0.2 : 1
    }
}
