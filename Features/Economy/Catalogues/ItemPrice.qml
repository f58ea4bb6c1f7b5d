import QtQuick
import Game

/// Shows the price, in coins and gems, of the item that `row` describes. For an item without a price, it shows a label
/// such as "Battle pass".
Grid {
    id: price

    property var row: ({})
    property int size: 28

    columns: 3
    spacing: size / 4
    horizontalItemAlignment: Grid.AlignHCenter
    verticalItemAlignment: Grid.AlignVCenter

    component Amount: Row {
        property alias icon: icon.source
        property int amount

        visible: (price.row.hasPrice ?? false) && amount > 0
        spacing: price.size / 6

        Image { id: icon; anchors.verticalCenter: parent.verticalCenter; sourceSize: Qt.size(price.size * 1.1, price.size * 1.1) }
        Digits { number: parent.amount; fontSize: price.size }
    }

    Amount { icon: "qrc:/Assets/Icons/coin.svg"; amount: price.row.coins ?? 0 }
    Amount { icon: "qrc:/Assets/Icons/gem.svg"; amount: price.row.gems ?? 0 }
    Label { visible: !price.row.hasPrice; words: price.row.tag; heavy: true; fontSize: price.size; color: Theme.brassLight }
}
