import QtQuick
import Game

/// A stage of the tournament: locked, next or played.
Rectangle {
    id: stage

    required property var row
    /// True if the tournament is over for the player.
    property bool isEnded

    readonly property bool isFinal: row.id === 4

    signal play()

    height: 164
    radius: Theme.radius
    color: row.isNext ? Theme.feltLight : isFinal && !row.isPlayed ? Theme.violetDark : Theme.night
    border {
        width: row.isNext || row.isPlayed ? 4 : 2
        color: row.isNext ? Theme.brass : row.isWon ? Theme.jade : row.isPlayed ? Theme.ruby : isFinal ? Theme.brassDark : Theme.panelEdge
    }
    opacity: isEnded && !row.isPlayed ? 0.4 : 1

    component Face: Portrait {
        property bool hasWon

        anchors.verticalCenter: parent.verticalCenter
        width: 100
        border: hasWon ? "qrc:/Assets/Borders/league-gold.svg" : ""
        opacity: hasWon ? 1 : 0.65
    }

    Rounded {
        id: number

        anchors { left: parent.left; leftMargin: 20; verticalCenter: parent.verticalCenter }
        width: 72
        height: 72
        radius: 36
        color: stage.row.isNext || stage.row.isPlayed ? stage.border.color : Theme.panel

        Digits { anchors.centerIn: parent; number: stage.row.id + 1; color: stage.row.isNext ? Theme.textDark : Theme.text }
    }

    Row {
        id: prize

        anchors { left: number.right; leftMargin: 8; verticalCenter: parent.verticalCenter }
        spacing: 8
        opacity: stage.row.isPlayed && !stage.row.isWon ? 0.4 : 1

        Image {
            anchors.verticalCenter: parent.verticalCenter
            source: `qrc:/Assets/Shop/pack-coins-${stage.row.id}.svg`
            sourceSize.height: 140
        }
        Label {
            anchors.verticalCenter: parent.verticalCenter
            heavy: true
            fontSize: stage.row.isPlayed ? 32 : 42
            color: Theme.brassLight
            persian: stage.row.prize + " سکه"
            english: stage.row.prize + " coins"
            arabic: stage.row.prize + " عملة"
        }
    }

    MouseArea { anchors { fill: prize } enabled: stage.row.id > 0; onClicked: bubble.restart() }
    Timer { id: bubble; interval: 2000 }

    Row {
        anchors { right: parent.right; rightMargin: Theme.gap; verticalCenter: parent.verticalCenter }
        spacing: 8

        Row {
            visible: stage.row.isPlayed
            spacing: 4

            Face { avatar: stage.row.myAvatar; hasWon: stage.row.isWon }
            Digits { anchors.verticalCenter: parent.verticalCenter; width: 56; number: stage.row.myScore }
            Figure { anchors.verticalCenter: parent.verticalCenter; text: ":"; color: Theme.textDim }
            Digits { anchors.verticalCenter: parent.verticalCenter; width: 56; number: stage.row.opScore }
            Face { avatar: stage.row.opAvatar; hasWon: !stage.row.isWon }
        }
        PushButton {
            objectName: "Play the stage"
            visible: stage.row.isNext
            width: 260
            height: 108
            persian: "بازی"
            english: "Play"
            arabic: "العب"
            onClicked: stage.play()
        }
        Image {
            visible: !stage.row.isPlayed && !stage.row.isNext
            source: "qrc:/Assets/Icons/icon-" + (stage.isEnded ? "close" : "lock") + ".svg"
            sourceSize: Qt.size(56, 56)
            opacity: 0.5
        }
    }

    Rectangle {
        anchors { left: prize.left; bottom: prize.top; bottomMargin: -36 }
        visible: bubble.running
        width: former.width + 48
        height: 68
        radius: 34
        color: Theme.ivory

        Label {
            id: former

            anchors.centerIn: parent
            fontSize: 30
            color: Theme.textDark
            persian: stage.row.formerPrizes + " سکه از بازی های قبل"
            english: stage.row.formerPrizes + " coins from previous games"
            arabic: stage.row.formerPrizes + " عملة من الألعاب السابقة"
        }
    }
}
