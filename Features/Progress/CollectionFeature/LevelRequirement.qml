import QtQuick
import Game

/// A badge that shows the level required to buy an item. The badge is red until the player has reached this level.
Rectangle {
    id: badge

    property var row: ({})
    property int size: 28

    visible: row.level > 0
    width: label.width + size
    height: size * 1.6
    radius: height * 0.3
    color: row.isLevelReached ? Theme.sapphireDark : Theme.rubyDark

    Label {
        id: label

        anchors.centerIn: parent
        persian: "سطح " + badge.row.level
        english: "Level " + badge.row.level
        arabic: "مستوى " + badge.row.level
        heavy: true
        fontSize: badge.size
    }
}
