import QtQuick
import Game

/// On the corner of its parent: how many things wait there, or only that some do.
Rectangle {
    id: badge

    property int count
    property bool isAlert: false

    anchors { right: parent.right; top: parent.top; margins: -6 }
    visible: count > 0 || isAlert
    width: Math.max(height, number.width + 22)
    height: 48
    radius: 24
    color: Theme.ruby
    border { width: 3; color: Theme.ivory }

    Digits {
        id: number

        anchors.centerIn: parent
        number: badge.count > 99 ? "99+" : badge.count > 0 ? badge.count : "!"
        fontSize: 28
    }
}
