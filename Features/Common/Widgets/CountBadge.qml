import QtQuick
import Game

/// A badge on the corner of its parent. It shows a count, such as the number of unread messages, and is hidden if the
/// count is 0. With `isAlert`, it shows "!" instead of hiding.
Rounded {
    id: badge

    property int count
    /// The highest count that is displayed. For higher counts, the badge shows `overflow`.
    property int highest: 99
    property string overflow: "99+"
    property bool isAlert: false
    /// The displayed text. Set it to show something other than the count.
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
