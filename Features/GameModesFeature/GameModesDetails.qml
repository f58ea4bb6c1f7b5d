import QtQuick
import Game

/// What covers the screen while a match begins.
GameModesDetailsView {
    gameModesLoading: loading

    Rectangle {
        id: loading

        anchors.fill: parent
        visible: false
        color: Theme.shade

        MouseArea { anchors.fill: parent }

        Spinner { anchors.centerIn: parent }
    }
}
