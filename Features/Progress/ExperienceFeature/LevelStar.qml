import QtQuick
import Game

Image {
    id: star

    property int level

    width: 120
    height: width
    source: "qrc:/Assets/Leagues/level.svg"
    sourceSize: Qt.size(width, height)

    Digits { anchors.centerIn: parent; scale: Math.min(1, star.width * 0.52 / width); number: star.level; fontSize: star.width * 0.36 }
}
