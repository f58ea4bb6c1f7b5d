import QtQuick
import Game

/// Displays the scores of a seat, and a tally of the won cards that count towards them. Sweeps are shown on the pile of
/// won cards instead.
Item {
    id: plate

    required property PlayerView view

    implicitWidth: 354
    implicitHeight: 142

    component Score: Item {
        property alias caption: caption
        property alias digits: digits

        width: 170
        height: 90

        Label { id: caption; anchors.horizontalCenter: parent.horizontalCenter; y: 4; heavy: true; fontSize: 28; color: Theme.textDim }
        Digits { id: digits; anchors.horizontalCenter: parent.horizontalCenter; y: 32; fontSize: 42 }
    }

    Rounded {
        anchors.fill: parent
        radius: Theme.radius
        color: Theme.panel
        border { width: plate.view.isInTurn ? 6 : 3; color: plate.view.isInTurn ? Theme.brass : Theme.panelEdge }

        Behavior on border.color { ColorAnimation { duration: Theme.calm } }
    }

    Row {
        anchors.horizontalCenter: parent.horizontalCenter

        Score {
            caption { persian: "این گیم"; english: "This set"; arabic: "المجموعة" }
            digits { number: plate.view.round; color: Theme.brassLight }
        }
        Rounded { anchors.verticalCenter: parent.verticalCenter; width: 3; height: 64; color: Theme.panelEdge }
        Score {
            caption { persian: "جمع"; english: "Total"; arabic: "الإجمالي" }
            digits { number: plate.view.total; color: plate.view.hasWon ? "#00ff00" : Theme.text }
        }
    }

    Rounded {
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 10 }
        height: 44
        radius: Theme.radius - 8
        color: Theme.ivory

        Row {
            anchors.centerIn: parent
            height: parent.height
            spacing: 10
            scale: Math.min(1, (parent.width - 20) / width)

            Repeater {
                // Every game gives points for five things besides sweeps. The items for them are created in advance, so
                // that they don't delay the first frame of the match.
                model: 5

                SeatTally {
                    required property int index
                    anchors.verticalCenter: parent.verticalCenter
                    line: plate.view.lines[index + 1] ?? RoundLines.blank
                }
            }
        }
    }
}
