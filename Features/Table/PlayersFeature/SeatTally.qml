import QtQuick
import Game

/// How many a seat has taken of what a line of the score counts. Where that is one card, it is there or a shadow.
Row {
    id: tally

    required property var line

    spacing: -1
    opacity: line.count ? 1 : 0.5

    Repeater {
        model: RoundLines.looks[tally.line.name].signs

        Image {
            anchors.verticalCenter: parent.verticalCenter
            width: height * implicitWidth / Math.max(1, implicitHeight)
            height: 32
            sourceSize.height: 32
            asynchronous: true
            source: `qrc:/Assets/${modelData}.svg`
        }
    }
    Digits {
        visible: tally.line.needed !== 1
        fontSize: 34
        number: tally.line.count
        color: tally.line.needed > 1 && tally.line.points ? Theme.jade : Theme.textDark
    }
}
