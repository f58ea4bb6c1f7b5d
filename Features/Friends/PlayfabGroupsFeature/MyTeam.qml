import QtQuick
import Game

/// The name of the player's group, shown during the search for an opponent.
MyTeamView {
    id: view

    implicitHeight: label.height

    PlayerText {
        id: label

        objectName: "my-team"
        width: parent.width
        horizontalAlignment: Text.AlignHCenter
        text: view.team
        color: Theme.textDim
        font.pixelSize: 30
    }
}
