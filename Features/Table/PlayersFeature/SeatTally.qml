import QtQuick
import Game

/// Shows how many cards a player has won in one scoring category, such as clubs. Translucent until the first card is
/// won. The number is hidden if the category is a single card, such as the ten of diamonds.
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
