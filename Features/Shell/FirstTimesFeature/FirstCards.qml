import QtQuick
import Game

/// A row of cards: `cards: [[7, "hearts"], [4, "clubs"]]`. Numbers and symbols such as "+" or "=" can be placed between
/// them. An optional third value is the number of points that a card is worth.
Row {
    id: row

    property var cards
    property real cardWidth: 160

    readonly property var suits: ["clubs", "diamonds", "spades", "hearts"]

    spacing: 18
    LayoutMirroring.enabled: false
    LayoutMirroring.childrenInherit: true

    Repeater {
        model: row.cards

        Item {
            readonly property bool isCard: typeof modelData === "object"

            width: isCard ? row.cardWidth : mark.width
            height: row.cardWidth * 1.4

            Digits {
                id: mark

                anchors.centerIn: parent
                number: parent.isCard ? "" : modelData
                fontSize: row.cardWidth / 2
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
                }
            }
            Rounded {
                anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: parent.bottom; verticalCenterOffset: -8 }
                visible: parent.isCard && modelData.length > 2
                width: row.cardWidth * 0.42
                height: width
                radius: width / 2
                color: Theme.brass
                border { width: 3; color: Theme.brassDark }

                Digits {
                    anchors.centerIn: parent
                    number: parent.visible ? modelData[2] : ""
                    fontSize: parent.width * 0.62
                    color: Theme.textDark
                }
            }
        }
    }
}
