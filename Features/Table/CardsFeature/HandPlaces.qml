import QtQuick

/// Positions for a row of cards, horizontally centred on this item's `x`. For each number of cards from 1 to
/// `maxCards`, a child item contains the positions in a row of that length.
Item {
    id: hands

    property int maxCards: 4
    property real cardWidth: 200
    property real spacing: cardWidth * 1.08
    /// Limits the width of a row with many cards: the spacing is at most `maxWidth` divided by the number of cards.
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
