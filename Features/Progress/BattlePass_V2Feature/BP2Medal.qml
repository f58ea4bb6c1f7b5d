import QtQuick
import Game

Image {
    id: medal

    property int level

    height: width
    source: "qrc:/Assets/BattlePass/level.svg"
    sourceSize: Qt.size(width, height)

    Digits { anchors.centerIn: parent; number: medal.level; fontSize: medal.width * 0.36; outlined: true }
}
