import QtQuick
import Game

/// The player's group, for the line under the own title.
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
