import QtQuick
import Game

/// One of the two players on the score screen, with portrait, name and total score. If `goal` is set, a progress bar
/// shows how close the player is to it.
Column {
    id: contender

    /// An object with the properties `avatar` and `border`.
    required property var who
    property alias name: name.text
    property alias isOpponent: badges.isOpponent
    property int total
    property int goal
    property bool hasWon
    property bool celebrates

    width: 310

    Item {
        anchors.horizontalCenter: parent.horizontalCenter
        width: 200
        height: 220

        Image {
            id: rays

            anchors.centerIn: portrait
            visible: contender.celebrates
            source: "qrc:/Assets/Scenery/rays.svg"
            sourceSize: Qt.size(360, 360)

            RotationAnimation on rotation { from: 0; to: 360; duration: 20000; loops: Animation.Infinite; running: rays.visible }
        }
        Portrait { id: portrait; y: 20; width: 200; avatar: contender.who.avatar; border: contender.who.border }
        Image {
            id: crown

            anchors.horizontalCenter: parent.horizontalCenter
            y: -36
            visible: contender.hasWon
            source: "qrc:/Assets/Scenery/crown.svg"
            sourceSize.width: 130

            NumberAnimation on scale { from: 0; to: 1; duration: 900; easing.type: Easing.OutElastic; running: crown.visible }
        }
        BadgeStrip {
            id: badges
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
            width: 300
            height: 48
            describesBelow: false
        }
    }
    PlayerText {
        id: name

        width: parent.width
        height: 54
        horizontalAlignment: Text.AlignHCenter
        font { bold: true; pixelSize: 34 }
        fontSizeMode: Text.HorizontalFit
        minimumPixelSize: 26
    }
    Digits {
        width: parent.width
        height: 110
        number: contender.total
        fontSize: 88
        color: contender.hasWon ? Theme.brassLight : Theme.text
    }
    ProgressBar {
        anchors.horizontalCenter: parent.horizontalCenter
        visible: contender.goal > 0
        width: 260
        height: 28
        value: contender.total / Math.max(1, contender.goal)
        fill: Theme.brass
    }
}
