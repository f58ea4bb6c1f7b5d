import QtQuick

/// The places of cards side by side around the middle: an item for each number of cards, up to `maxCards`.
Item {
    id: hands

    property int maxCards: 4
    property real cardWidth: 200
    property real spacing: cardWidth * 1.08
    /// Many cards lie closer to keep within it.
    property real maxWidth: Infinity

    Repeater {
        model: hands.maxCards

        Item {
            id: places

            required property int index

            Repeater {
                model: places.index + 1

                Item {
                    required property int index

                    width: hands.cardWidth
                    height: width * 1.4
                    x: (index - places.index / 2) * Math.min(hands.spacing, hands.maxWidth / (places.index + 1)) - width / 2
                }
            }
        }
    }
}
