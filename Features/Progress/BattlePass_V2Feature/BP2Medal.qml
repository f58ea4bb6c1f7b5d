import QtQuick
import Game

/// A medal that shows a battle pass level.
Image {
    id: medal

    property int level

    height: width
    source: "qrc:/Assets/BattlePass/level.svg"
    sourceSize: Qt.size(width, height)

    Digits { anchors.centerIn: parent; number: medal.level; fontSize: medal.width * 0.36; outlined: true }
}
