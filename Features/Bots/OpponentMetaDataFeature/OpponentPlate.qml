import QtQuick
import Game

/// The opponent beside the table: the avatar in its border, and who it is.
OpponentMetaDataView {
    id: opponent

    width: 520
    height: 150
    nameText: name
    titleText: title
    levelText: level
    placeText: place
    teamText: team

    Rectangle {
        anchors { fill: parent; leftMargin: 60; topMargin: 10; bottomMargin: 10 }
        radius: Theme.radius
        color: Theme.panel
        border { width: 3; color: Theme.panelEdge }
    }

    Image {
        x: 15
        y: 15
        width: 120
        height: 120
        sourceSize { width: 240; height: 240 }
        source: opponent.avatar
    }

    Image {
        width: 150
        height: 150
        sourceSize { width: 300; height: 300 }
        source: opponent.border
    }

    Rectangle {
        visible: place.text != ""
        x: 75 - width / 2
        y: 116
        width: Math.max(44, place.implicitWidth + 20)
        height: 32
        radius: 16
        color: Theme.night
        border { width: 2; color: Theme.brass }

        Label {
            id: place

            anchors.centerIn: parent
            heavy: true
            fontSize: 22
            color: Theme.brassLight
        }
    }

    component Line: Label {
        /// Its middle.
        property int at

        x: 165
        y: at - height / 2
        transformOrigin: Item.Left
        scale: Math.min(1, 258 / implicitWidth)
        maximumLineCount: 1
    }

    Line {
        id: name

        at: 42
        heavy: true
        fontSize: 36
    }

    Line {
        id: title

        at: 82
        fontSize: 26
        color: Theme.brassLight
    }

    Line {
        id: team

        at: 113
        fontSize: 20
        color: Theme.textDim
    }

    Rectangle {
        anchors { right: parent.right; rightMargin: 18; verticalCenter: parent.verticalCenter }
        width: 70
        height: 70
        radius: 35
        color: Theme.brass
        border { width: 3; color: Theme.brassLight }

        Label {
            id: level

            anchors.centerIn: parent
            scale: Math.min(1, 52 / implicitWidth)
            heavy: true
            fontSize: 34
            color: Theme.textDark
        }
    }
}
