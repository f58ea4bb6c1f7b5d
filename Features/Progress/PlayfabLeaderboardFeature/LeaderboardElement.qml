import QtQuick
import Game

/// One player on a leaderboard. `row` contains rank, name, score, avatar, border, title and isMine.
Rounded {
    id: element

    required property var row

    height: 106
    radius: 28
    color: row.isMine ? Theme.feltLight : Theme.night
    border { width: row.isMine ? 3 : 0; color: Theme.brass }

    RankMedal {
        id: rank
        anchors { left: parent.left; leftMargin: 20; verticalCenter: parent.verticalCenter }
        place: element.row.rank || ""
    }

    Portrait {
        id: portrait

        anchors { left: rank.right; leftMargin: 16; verticalCenter: parent.verticalCenter }
        width: 96
        avatar: element.row.avatar
        border: element.row.border
    }

    Column {
        anchors { left: portrait.right; right: score.left; margins: 16; verticalCenter: parent.verticalCenter }
        spacing: -8

        PlayerText { width: parent.width; text: element.row.name; font { pixelSize: 38; bold: true } }
        Label { width: parent.width; horizontalAlignment: Qt.AlignLeft; words: element.row.title; fontSize: 28; color: Theme.textDim }
    }

    Digits {
        id: score

        anchors { right: parent.right; rightMargin: 32; verticalCenter: parent.verticalCenter }
        number: element.row.score
        color: Theme.brassLight
    }
}
