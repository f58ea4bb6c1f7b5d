import QtQuick
import Game

/// The "Ad" label on advertisements.
Rectangle {
    width: word.width + 40
    height: 56
    radius: 16
    color: Theme.shade

    Label { id: word; anchors.centerIn: parent; fontSize: Theme.smallSize; persian: "تبلیغ"; english: "Ad"; arabic: "إعلان" }
}
