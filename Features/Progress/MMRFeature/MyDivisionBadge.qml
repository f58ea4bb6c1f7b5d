import QtQuick
import Game

/// The player's division on a `Portrait`. It is only shown while the portrait has the border of the player's league.
MMRView {
    id: view

    anchors.fill: parent

    DivisionBadge {
        objectName: "My division"
        text: view.wearsLeagueBorder ? view.StandingOf(view.myRating, view.myPosition).division : ""
    }
}
