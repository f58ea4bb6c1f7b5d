import QtQuick
import Game

/// A small card that shows a rank, a suit, or both.
Rectangle {
    id: card

    property int rank
    property string suit
    readonly property int numberImage: rank + (["diamonds", "hearts"].includes(suit) ? 12 : -1)

    width: 60
    height: width * 1.36
    radius: width * 0.14
    color: Theme.ivory

    component Sign: Image {
        anchors.horizontalCenter: parent.horizontalCenter
        height: width
        sourceSize: Qt.size(width, height)
        asynchronous: true
    }

    Column {
        anchors.centerIn: parent
        spacing: card.width * 0.05

        Sign {
            visible: card.rank > 0
            source: visible ? `qrc:/Assets/Cards/number-${card.numberImage}.svg` : ""
            width: card.width * (card.suit ? 0.58 : 0.72)
        }
        Sign {
            visible: card.suit !== ""
            source: card.suit ? `qrc:/Assets/Cards/suit-${card.suit}.svg` : ""
            width: card.width * (card.rank ? 0.52 : 0.74)
        }
    }
}
