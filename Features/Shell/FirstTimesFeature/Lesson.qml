import QtQuick
import Game

/// Cards, and what is to be learned from them.
Column {
    id: column

    required property var lesson
    property alias cardWidth: picture.cardWidth
    property alias fontSize: text.fontSize

    spacing: cardWidth / 4

    FirstCards { id: picture; anchors.horizontalCenter: parent.horizontalCenter; cards: column.lesson.cards }
    Label { id: text; width: parent.width; words: column.lesson.text }
}
