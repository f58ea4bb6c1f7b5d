import QtQuick
import Game

/// Covers a feature that isn't available yet in builds for app stores.
BazarNotAvailableMono {
    id: cover

    property bool isWanted: true

    Rectangle {
        anchors.fill: parent
        visible: cover.covers && cover.isWanted
        radius: Theme.radius
        color: Theme.shade

        Label {
            anchors.centerIn: parent
            heavy: true
            outlined: true
            fontSize: Theme.titleSize
            persian: "به زودی."
            english: "Coming soon."
            arabic: "قريباً."
        }
        MouseArea { anchors.fill: parent; onClicked: cover.OnClicked() }
    }
}
