import QtQuick

/// The places of cards side by side around the middle: an item for each number of cards, up to the `most`.
Item {
    id: hands

    property int most: 4
    property real cardWidth: 200
    property real spacing: cardWidth * 1.08
    /// Many cards lie closer to keep within it.
    property real reach: Infinity

    Repeater {
        model: hands.most

        Item {
            id: places

            required property int index

            Repeater {
                model: places.index + 1

                Item {
                    required property int index

                    width: hands.cardWidth
                    height: width * 1.4
                    x: (index - places.index / 2) * Math.min(hands.spacing, hands.reach / (places.index + 1)) - width / 2
                }
            }
        }
    }
}
