import QtQuick
import Game

/// The opponent's portrait, name, title and team, shown at the table.
OpponentMetaDataView {
    id: opponent

    width: 530
    height: 150

    Rectangle {
        anchors { fill: parent; leftMargin: 60; topMargin: 12; bottomMargin: 12 }
        radius: Theme.radius
        color: Theme.panel
        border { width: 3; color: Theme.panelEdge }
    }

    Portrait { avatar: opponent.avatar; border: opponent.border; level: opponent.level; DivisionBadge { text: opponent.division } }

    component Line: PlayerText {
        /// The y coordinate of the text's centre.
        property int at

        x: 172
        y: at - height / 2
        transformOrigin: Item.Left
        scale: Math.min(1, 334 / implicitWidth)
    }

    Line { at: 42; text: opponent.name; font { bold: true; pixelSize: 36 } }

    Label {
        x: 172
        y: 81 - height / 2
        transformOrigin: Item.Left
        scale: Math.min(1, 334 / implicitWidth)
        maximumLineCount: 1
        heavy: true
        fontSize: 28
        color: Theme.brassLight
        words: opponent.title
    }

    Line { at: 114; text: opponent.team; font.pixelSize: 28; color: Theme.textDim }
}
