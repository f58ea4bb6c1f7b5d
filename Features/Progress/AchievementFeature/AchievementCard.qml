import QtQuick
import Game

/// An achievement in the list of achievements.
Rectangle {
    id: card

    required property var row
    readonly property bool isLit: row.isGranted ?? false

    height: Math.max(210, texts.height + 36)
    radius: Theme.radius
    color: isLit ? Theme.feltLight : Theme.night
    border { width: isLit ? 3 : 2; color: isLit ? Theme.brass : Theme.panelEdge }

    Image {
        id: medal

        anchors { left: parent.left; leftMargin: 14; verticalCenter: parent.verticalCenter }
        width: 172
        height: 172
        source: card.row.icon ?? ""
        sourceSize: Qt.size(172, 172)
        asynchronous: true
        opacity: card.isLit ? 1 : 0.6
    }

    Column {
        id: texts

        anchors { left: medal.right; leftMargin: 16; right: reward.left; rightMargin: 8; verticalCenter: parent.verticalCenter }
        spacing: 2

        Label {
            width: parent.width
            horizontalAlignment: Text.AlignLeft
            words: card.row.title
            heavy: true
            fontSize: 36
            color: card.isLit ? Theme.brassLight : Theme.text
        }
        Label { width: parent.width; horizontalAlignment: Text.AlignLeft; words: card.row.instruction; fontSize: 29; color: Theme.textDim }

        Item {
            visible: card.row.cap > 0
            width: parent.width
            height: 48

            ProgressBar {
                anchors { fill: parent; topMargin: 6 }
                value: card.row.cap > 0 ? card.row.progress / card.row.cap : 0
                label.number: card.row.progress + "/" + card.row.cap
            }
        }

        Row {
            anchors.left: parent.left
            visible: !!card.row.date
            spacing: 10

            CheckMark { anchors.verticalCenter: parent.verticalCenter; width: 34 }
            Digits { number: card.row.date ?? ""; heavy: false; fontSize: 28; color: Theme.textDim }
        }
    }

    Column {
        id: reward

        anchors { right: parent.right; rightMargin: 14; verticalCenter: parent.verticalCenter }
        width: 180
        spacing: 4

        Image {
            width: parent.width
            height: 88
            source: card.row.rewardPicture ?? ""
            sourceSize.height: 88
            fillMode: Image.PreserveAspectFit
            asynchronous: true
        }
        Label { width: parent.width; words: card.row.reward; heavy: true; fontSize: 28; maximumLineCount: 2 }
    }
}
