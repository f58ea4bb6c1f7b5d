import QtQuick
import Game

/// A button with the price of a product. Prices in dollars are written from left to right in every language.
PushButton {
    id: button

    property var price
    property bool isInDollars: false

    implicitHeight: 100
    face: Theme.jade
    edge: Theme.jadeDark
    ink: Theme.text
    words: isInDollars ? undefined : price
    label.fontSize: 40
    Accessible.name: (isInDollars ? price?.english : label[Language.name]) ?? ""

    Figure {
        anchors { centerIn: parent; verticalCenterOffset: -5 }
        visible: button.isInDollars
        text: button.price?.english ?? ""
    }
}
