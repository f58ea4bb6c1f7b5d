import QtQuick
import Game

/// A "Coming soon" overlay. It can only appear in the builds for Bazaar and Myket (see `BazarNotAvailableMono`).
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
