import QtQuick
import Game

/// The player's league and division, with the progress towards the next division.
MMRView {
    id: view

    property int rating: myRating
    /// The season leaderboard rank, shown instead of the division in the AllStars league.
    property int position: myPosition
    readonly property var standing: StandingOf(rating, position)

    implicitWidth: 600
    implicitHeight: 130

    LeagueEmblem { id: emblem; anchors.left: parent.left; width: view.height; standing: view.standing }

    Figure {
        anchors { left: bar.left; bottom: bar.top; bottomMargin: 6 }
        text: view.standing.league + " " + view.standing.division
        font.pixelSize: 36
        color: view.standing.color
    }
    Digits { anchors { right: bar.right; bottom: bar.top; bottomMargin: 4 } number: view.rating; fontSize: 36 }

    ProgressBar {
        id: bar

        anchors { left: emblem.right; leftMargin: 16; right: parent.right; top: parent.verticalCenter; topMargin: 6 }
        height: 36
        value: view.standing.fill
        fill: view.standing.color
    }
}
