import QtQuick
import Game

FestivalMarkView {
    id: mark

    width: 56
    height: width

    Image { anchors.fill: parent; source: mark.picture; sourceSize: Qt.size(mark.width, mark.height) }
}
