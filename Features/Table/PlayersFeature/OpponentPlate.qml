import QtQuick
import Game

/// The opponent beside the table: the avatar in its border, and who it is.
OpponentMetaDataView {
    id: opponent

    width: 530
    height: 150
    nameText: nameLine
    titleText: title
    teamText: team

    Rectangle {
        anchors { fill: parent; leftMargin: 60; topMargin: 12; bottomMargin: 12 }
        radius: Theme.radius
        color: Theme.panel
        border { width: 3; color: Theme.panelEdge }
    }

    Portrait { avatar: opponent.avatar; border: opponent.border; level: opponent.level; DivisionBadge { text: opponent.division } }

    component Line: Label {
        /// Its middle.
        property int at

        x: 172
        y: at - height / 2
        transformOrigin: Item.Left
        scale: Math.min(1, 334 / implicitWidth)
        maximumLineCount: 1
    }

    Line {
        id: nameLine

        at: 44
        heavy: true
        fontSize: 36
    }

    Line {
        id: title

        at: 83
        heavy: true
        fontSize: 26
        color: Theme.brassLight
    }

    Line {
        id: team

        at: 114
        fontSize: 24
        color: Theme.textDim
    }
}
