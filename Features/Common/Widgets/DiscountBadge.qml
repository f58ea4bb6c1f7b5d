import QtQuick
import Game

/// Shows the discount in the corner of an item on sale.
Rounded {
    id: badge

    property int percent

    anchors { left: parent.left; top: parent.top; margins: 14 }
    visible: percent > 0
    width: label.width + 32
    height: 56
    radius: 28
    color: Theme.ruby
    border { width: 2; color: Theme.ivory }

    Digits { id: label; anchors.centerIn: parent; number: badge.percent + " %"; fontSize: 30 }
}
