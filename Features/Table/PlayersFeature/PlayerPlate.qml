import QtQuick
import Game

/// The score of a seat at the table.
Item {
    id: plate

    required property PlayerView view
    property bool isInTurn: false

    implicitWidth: 314
    implicitHeight: 126

    component Score: Item {
        property alias caption: caption
        property alias digits: digits

        width: 140
        height: 126

        Label { id: caption; anchors.horizontalCenter: parent.horizontalCenter; y: 12; heavy: true; fontSize: 26; color: Theme.textDim }
        Digits { id: digits; anchors.horizontalCenter: parent.horizontalCenter; y: 40; fontSize: 54 }
    }

    Rectangle {
        anchors.fill: parent
        radius: Theme.radius
        color: Theme.panel
        border { width: plate.isInTurn ? 6 : 3; color: plate.isInTurn ? Theme.brass : Theme.panelEdge }

        Behavior on border.color { ColorAnimation { duration: Theme.calm } }
    }

    Row {
        anchors.centerIn: parent

        Score {
            caption { persian: "این گیم"; english: "This set"; arabic: "المجموعة" }
            digits { number: plate.view.round; color: Theme.brassLight }
        }
        Rectangle { anchors.verticalCenter: parent.verticalCenter; width: 2; height: 76; color: Theme.panelEdge }
        Score {
            caption { persian: "جمع"; english: "Total"; arabic: "الإجمالي" }
            digits { number: plate.view.total; color: plate.view.hasWon ? "#00ff00" : Theme.text }
        }
    }
}
