import QtQuick

/// The places of a hand of `count` cards, side by side around the middle.
Item {
    id: places

    required property int count
    property real cardWidth: 200
    property real spacing: cardWidth * 1.08
    /// Degrees between neighbours, as fingers hold them.
    property real fan: 0

    Repeater {
        model: places.count

        Item {
            required property int index
            readonly property real fromMiddle: index - (places.count - 1) / 2

            width: places.cardWidth
            height: width * 1.4
            x: fromMiddle * places.spacing - width / 2
            y: fromMiddle * fromMiddle * places.fan * 2.4
            rotation: fromMiddle * places.fan
        }
    }
}
