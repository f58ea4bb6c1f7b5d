import QtQuick
import Game

/// The windows around a match.
Item {
    id: wing

    required property CardTable table
    required property MainMenu menu

    anchors.fill: parent

    Connections {
        target: wing.table

        function onLeaving() { waysOut.OnBackKey() }
    }

    WaysOut {
        id: waysOut

        anchors.fill: parent
        menu: wing.menu
        panelsToCloseAfterQuittingGame: [score.panel, exitQuestion]
    }
    ScoreScreen {
        id: score

        anchors.fill: parent
        table: wing.table
    }
    ShareScore {}
    LeavePenalty { anchors.fill: parent }
    PlayersMarkView {
        id: mark

        Plug { slot: "test.tools"; order: 60; TestTool { name: "Mark this player"; onClicked: mark.marked() } }
    }
    GameModesDetails { anchors.fill: parent }
    MatchClocks {}
}
