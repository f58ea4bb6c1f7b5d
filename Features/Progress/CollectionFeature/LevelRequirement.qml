import QtQuick
import Game

/// The level that the player needs to buy an item. The badge is red until they have reached it.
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
