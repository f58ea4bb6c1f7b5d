import QtQuick
import Game

/// The player's division on a `Portrait`. It is only shown while the player uses their league's border.
MMRView {
    id: view

    anchors.fill: parent

    DivisionBadge {
        objectName: "My division"
        text: view.wearsLeagueBorder ? view.StandingOf(view.myRating, view.myPosition).division : ""
    }
}
