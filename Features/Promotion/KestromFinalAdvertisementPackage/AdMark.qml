import QtQuick
import Game

/// Says that what it stands on is an ad.
Rectangle {
    width: word.width + 40
    height: 56
    radius: 16
    color: Theme.shade

    Label { id: word; anchors.centerIn: parent; fontSize: Theme.smallSize; persian: "تبلیغ"; english: "Ad"; arabic: "إعلان" }
}
