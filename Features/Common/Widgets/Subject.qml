import QtQuick
import Game

/// Shows the subject of a window: a picture above the name of a player or group. Both are optional.
Column {
    id: subject

    property alias picture: picture.source
    property alias subjectName: name.text
    property bool isSad: false

    width: parent.width
    spacing: 12

    Image {
        id: picture

        anchors.horizontalCenter: parent.horizontalCenter
        height: 280
        visible: source != ""
        sourceSize.height: height
        asynchronous: true
        opacity: subject.isSad ? 0.5 : 1
    }

    PlayerText {
        id: name

        width: parent.width
        height: lineHeight
        visible: text !== ""
        horizontalAlignment: Text.AlignHCenter
        font { bold: true; pixelSize: 52 }
    }
}
