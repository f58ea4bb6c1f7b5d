import QtQuick
import Game

/// The score of a seat at the table.
Item {
    id: plate

    required property PlayerView view
    property bool isInTurn: false
    /// What is left of the turn, 0 without a limit.
    property real time: 0

    implicitWidth: 300
    implicitHeight: 108

    Rectangle {
        anchors.fill: parent
        radius: 30
        color: Theme.panel
        border { width: 4; color: plate.isInTurn ? Theme.brass : Theme.panelEdge }

        Behavior on border.color { ColorAnimation { duration: Theme.calm } }
    }

    Row {
        anchors.centerIn: parent
        spacing: 28

        Column {
            spacing: -8

            Label {
                anchors.horizontalCenter: parent.horizontalCenter
                fontSize: 24
                color: Theme.textDim
                persian: "امتیاز"
                english: "Score"
                arabic: "النقاط"
            }
            Figure {
                anchors.horizontalCenter: parent.horizontalCenter
                text: plate.view.total
                color: plate.view.hasWon ? "#00ff00" : Theme.text
                font.pixelSize: 50
            }
        }
        Column {
            spacing: -8

            Label {
                anchors.horizontalCenter: parent.horizontalCenter
                fontSize: 24
                color: Theme.textDim
                persian: "این دور"
                english: "Round"
                arabic: "الجولة"
            }
            Figure {
                anchors.horizontalCenter: parent.horizontalCenter
                text: plate.view.round
                color: Theme.brassLight
                font.pixelSize: 50
            }
        }
    }

    Rectangle {
        anchors { left: parent.left; bottom: parent.bottom; leftMargin: 30; bottomMargin: 8 }
        width: (parent.width - 60) * plate.time
        height: 6
        radius: 3
        color: plate.time < 0.25 ? Theme.ruby : Theme.jade
    }
}
