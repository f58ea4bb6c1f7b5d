import QtQuick
import Game

/// A row of cards with an explanation below it.
Column {
    id: column

    required property var lesson
    property alias cardWidth: picture.cardWidth
    property alias fontSize: text.fontSize

    spacing: cardWidth / 4

    FirstCards { id: picture; anchors.horizontalCenter: parent.horizontalCenter; cards: column.lesson.cards }
    Label { id: text; width: parent.width; words: column.lesson.text }
}
