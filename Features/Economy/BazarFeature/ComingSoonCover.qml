import QtQuick
import Game

/// Covers a feature with the words "Coming soon" while online play is restricted in a build for an app store.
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
