import QtQuick
import Game

/// The rating of the season in the menu's header and on the result of a match.
MMRView {
    id: view

    Plug {
        slot: "menu.player"
        order: 2

        Item {
            objectName: "League"
            width: 116
            height: 150
            scale: touch.pressed ? 0.94 : 1

            LeagueEmblem { id: emblem; width: parent.width; standing: view.StandingOf(view.myRating, view.myPosition) }

            ProgressBar {
                anchors.bottom: parent.bottom
                width: parent.width
                height: 40
                value: emblem.standing.fill
                fill: Qt.darker(emblem.standing.color, 1.5)
                label.words: ({ persian: String(view.myRating), english: String(view.myRating), arabic: String(view.myRating) })
            }

            MouseArea { id: touch; anchors.fill: parent; onClicked: Windows.Open("leaderboards") }
        }
    }

    Plug {
        slot: "result.rewards"
        order: 2
        shown: view.isRated

        ResultTile {
            id: tile

            readonly property var standing: view.StandingOf(shown, view.myPosition)

            objectName: "Rating"
            from: view.ratingBefore
            to: view.myRating
            bar { value: tile.standing.fill; fill: tile.standing.color }
            caption { persian: "امتیاز " + tile.shown; english: "Rating " + tile.shown; arabic: "التصنيف " + tile.shown }

            LeagueEmblem { width: parent.width; standing: tile.standing }
        }
    }

    Plug { slot: "test.tools"; TestTool { name: "Rating +25"; onClicked: view.TestChangeMMR(25) } }
    Plug { slot: "test.tools"; TestTool { name: "Rating -25"; onClicked: view.TestChangeMMR(-25) } }
}
