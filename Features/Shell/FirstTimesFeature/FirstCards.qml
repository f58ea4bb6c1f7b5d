import QtQuick
import Game

/// Cards side by side, as a picture: `cards: [[7, "hearts"], [4, "clubs"]]`. A "+", "=" or other mark may
/// stand between them.
Row {
    id: row

    property var cards
    property real cardWidth: 180

    readonly property var suits: ["clubs", "diamonds", "spades", "hearts"]

    spacing: 20

    Repeater {
        model: row.cards

        Item {
            readonly property bool isCard: typeof modelData !== "string"

            width: isCard ? row.cardWidth : mark.width
            height: row.cardWidth * 1.4

            Figure {
                id: mark

                anchors.centerIn: parent
                text: parent.isCard ? "" : modelData
                font.pixelSize: 80
                color: Theme.brassLight
            }
            Loader {
                active: parent.isCard
                scale: row.cardWidth / 300
                transformOrigin: Item.TopLeft
                sourceComponent: CardFace {
                    readonly property int rank: modelData[0]
                    readonly property int suitIndex: row.suits.indexOf(modelData[1])

                    background: "qrc:/Assets/Cards/card-face.svg"
                    number: `qrc:/Assets/Cards/number-${suitIndex % 2 ? rank + 12 : rank - 1}.svg`
                    suit: `qrc:/Assets/Cards/suit-${modelData[1]}.svg`
                    picture: rank > 10 ? `qrc:/Assets/Cards/picture-${rank - 11 + 3 * suitIndex}.svg` : ""
                    picturePosition: Qt.point(66, 108)
                    pictureSize: Qt.size(220, 300)
                }
            }
        }
    }
}
