import QtQuick
import Game

/// One of the two players of a match that is about to begin. An empty seat shows a ripple animation.
Item {
    id: seat

    /// The player's name, title, level, avatar and border. Empty if there is no player yet.
    property var face: ({})
    readonly property bool isTaken: face.avatar !== undefined

    width: 460
    height: 500
    onIsTakenChanged: if (isTaken) arrival.restart()

    Repeater {
        model: 3

        Rectangle {
            required property int index
            readonly property real spread: (unknown.phase + index / 3) % 1

            anchors.fill: unknown
            visible: unknown.visible
            radius: width / 2
            color: "transparent"
            border { width: 5; color: Theme.brass }
            scale: 1 + spread * 0.7
            opacity: 0.7 * (1 - spread)
        }
    }

    Rectangle {
        id: unknown

        property real phase

        anchors { fill: portrait; margins: 28 }
        visible: !seat.isTaken
        radius: width / 2
        color: Theme.night
        border { width: 8; color: Theme.panelEdge }

        NumberAnimation on phase { from: 0; to: 1; duration: 2700; loops: Animation.Infinite; running: unknown.visible }

        Label { anchors.centerIn: parent; persian: "؟"; english: "?"; arabic: "؟"; heavy: true; fontSize: 160; color: Theme.textDim }
    }

    Portrait {
        id: portrait

        anchors.horizontalCenter: parent.horizontalCenter
        visible: seat.isTaken
        width: 340
        avatar: seat.face.avatar ?? ""
        border: seat.face.border ?? ""
        level: seat.face.level ?? -1

        NumberAnimation on scale { id: arrival; running: false; from: 0.3; to: 1; duration: 450; easing.type: Easing.OutBack }
    }

    PlayerText {
        y: 360
        width: parent.width
        horizontalAlignment: Text.AlignHCenter
        font { pixelSize: 44; bold: true }
        fontSizeMode: Text.HorizontalFit
        minimumPixelSize: 26
        text: seat.face.name ?? ""
    }

    Label {
        y: 428
        width: parent.width
        visible: seat.isTaken
        words: seat.face.title
        fontSize: Theme.smallSize
        color: Theme.brassLight
    }
}
