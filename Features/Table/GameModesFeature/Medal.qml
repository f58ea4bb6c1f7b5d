import QtQuick
import Game

/// A medal of any colour. A translucent colour means that the medal hasn't been won yet.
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
