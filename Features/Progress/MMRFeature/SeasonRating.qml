import QtQuick
import Game

/// The player's rating in this season, shown in the menu's header and on the result screen.
MMRView {
    id: view

    Plug {
        slot: "menu.player"
        order: 2

        Item {
            objectName: "League"
            width: 116
            height: 156
            scale: touch.pressed ? 0.94 : 1

            LeagueEmblem {
                id: emblem
                anchors.horizontalCenter: parent.horizontalCenter
                width: 104
                standing: view.StandingOf(view.myRating, view.myPosition)
            }
            Digits {
                anchors { horizontalCenter: parent.horizontalCenter; bottom: bar.top; bottomMargin: -4 }
                number: view.myRating
                fontSize: 28
            }
            ProgressBar {
                id: bar
                anchors.bottom: parent.bottom
                width: parent.width
                height: 16
                value: emblem.standing.fill
                fill: emblem.standing.color
            }

            TapArea { id: touch; onClicked: Windows.Open("leaderboards") }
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
            caption { persian: "لیگ " + tile.shown; english: "Rating " + tile.shown; arabic: "الدوري " + tile.shown }

            LeagueEmblem { width: parent.width; standing: tile.standing }
        }
    }

    Plug { slot: "test.tools"; TestTool { name: "Rating +25"; onClicked: view.TestChangeMMR(25) } }
    Plug { slot: "test.tools"; TestTool { name: "Rating -25"; onClicked: view.TestChangeMMR(-25) } }
}
