import QtQuick
import Game

/// On the corner of its parent: how many things wait there, or only that some do.
Rounded {
    id: badge

    property int count
    /// What stands for all counts above the highest.
    property int highest: 99
    property string overflow: "99+"
    property bool isAlert: false
    /// What it reads, where that is not the count.
    property alias number: number.number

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
        number: badge.count > badge.highest ? badge.overflow : badge.count > 0 ? badge.count : "!"
        fontSize: 28
    }
}
