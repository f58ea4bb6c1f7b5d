import QtQuick
import Game

/// The player's division on a `Portrait`. It belongs to the league's border, and goes with it.
MMRView {
    id: view

    anchors.fill: parent

    DivisionBadge {
        objectName: "My division"
        text: view.wearsLeagueBorder ? view.StandingOf(view.myRating, view.myPosition).division : ""
    }
}
