import QtQuick
import Game

/// A badge at the bottom of a `Portrait`. It shows a division or, in the AllStars league, a rank.
Rounded {
    id: badge

    property alias text: division.text

    anchors { left: parent.left; bottom: parent.bottom; leftMargin: parent.width * 0.02; bottomMargin: parent.width * 0.02 }
    visible: text !== ""
    width: Math.max(height * 1.2, division.width + height * 0.5)
    height: parent.width * 0.26
    radius: height / 2
    color: Theme.night
    border { width: 2; color: Theme.brass }

    Figure { id: division; anchors.centerIn: parent; font.pixelSize: badge.height * 0.72; color: Theme.brassLight }
}
