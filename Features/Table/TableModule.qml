import QtQuick
import Game

/// The views of the Table module other than `CardTable`, such as the table selection, the score screen and the match
/// clocks.
Item {
    id: module

    required property CardTable table
    required property MainMenu menu

    anchors.fill: parent

    Connections {
        target: module.table

        function onLeaving() { waysOut.OnBackKey() }
    }

    WaysOut {
        id: waysOut

        anchors.fill: parent
        menu: module.menu
        panelsToCloseAfterQuittingGame: [score.panel, exitQuestion]
    }
    ScoreScreen {
        id: score

        anchors.fill: parent
        table: module.table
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
