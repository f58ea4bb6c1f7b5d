import QtQuick
import Game

/// A player's avatar with its border, and the player's level unless `level` is negative.
Item {
    id: portrait

    property alias avatar: avatar.source
    property alias border: border.source
    property int level: -1

    implicitWidth: 150
    height: width

    Image {
        id: avatar

        anchors { fill: parent; margins: portrait.width * 0.1 }
        sourceSize.width: 0.8 * portrait.width
        asynchronous: true
    }

    Image {
        id: border

        anchors.fill: parent
        sourceSize.width: portrait.width
        asynchronous: true
    }

    Rounded {
        anchors { right: parent.right; bottom: parent.bottom }
        visible: portrait.level >= 0
        width: Math.max(height, number.width + height * 0.4)
        height: portrait.width * 0.32
        radius: height * 0.3
        color: Theme.sapphire
        border { width: 2; color: Theme.ivory }

        Digits { id: number; anchors.centerIn: parent; number: portrait.level; fontSize: parent.height * 0.62 }
    }
}
