import QtQuick

/// The places of a hand of `count` cards, side by side around the middle.
Item {
    id: places

    required property int count
    property real cardWidth: 200
    property real spacing: cardWidth * 1.08

    Repeater {
        model: places.count

        Item {
            required property int index
            readonly property real fromMiddle: index - (places.count - 1) / 2

            width: places.cardWidth
            height: width * 1.4
            x: fromMiddle * places.spacing - width / 2
        }
    }
}
