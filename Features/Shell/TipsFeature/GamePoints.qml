import QtQuick
import Game

/// Displays the points that the player earns in a match against the computer. The numbers rise and fade out, and
/// several can be visible one above the other.
GamePointsReceivedView {
    width: 300
    height: 120

    onReceived: points => notice.createObject(spot, { points })

    Column {
        id: spot

        anchors { right: parent.right; bottom: parent.bottom }
        spacing: 12
    }

    Component {
        id: notice

        Item {
            id: element

            required property int points

            width: plate.width
            height: plate.height

            Rectangle {
                id: plate

                objectName: "+" + element.points
                width: gain.width + 56
                height: gain.height + 8
                radius: height / 2
                opacity: 0
                color: Theme.jadeDark
                border { width: 4; color: Theme.brassLight }

                Digits { id: gain; anchors.centerIn: parent; number: "+" + element.points; fontSize: 64; color: Theme.brassLight }
            }

            SequentialAnimation {
                running: true
                onFinished: element.destroy()

                NumberAnimation { target: plate; property: "opacity"; to: 0; duration: 1000 }
                ParallelAnimation {
                    NumberAnimation { target: plate; property: "opacity"; to: 1; duration: 150 }
                    NumberAnimation { target: plate; property: "scale"; from: 0.4; to: 1; duration: 300; easing.type: Easing.OutBack }
                    NumberAnimation { target: plate; property: "y"; to: -70; duration: 700; easing.type: Easing.OutQuad }
                }
                ParallelAnimation {
                    NumberAnimation { target: plate; property: "opacity"; to: 0; duration: 400 }
                    NumberAnimation { target: plate; property: "y"; to: -130; duration: 400; easing.type: Easing.InQuad }
                }
            }
        }
    }
}
