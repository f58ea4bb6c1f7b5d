import QtQuick
import Game

Rectangle {
    id: tile

    required property var row

    readonly property string pack: ["coins-0", "coins-1", "gems-1", "coins-2", "gems-2"][row.id - 1]

    height: 340
    radius: Theme.radius
    color: row.isToday && !row.isClaimed ? Theme.feltLight : Theme.night
    border { width: row.isToday ? 6 : 2; color: row.isClaimable ? Theme.brass : row.isToday ? Theme.textDim : Theme.panelEdge }

    Behavior on border.color { ColorAnimation { duration: 200 } }

    Label {
        y: 14
        width: parent.width
        heavy: true
        fontSize: 34
        color: tile.row.isToday ? Theme.brassLight : Theme.textDim
        persian: tile.row.isToday ? "امروز" : "روز " + tile.row.id
        english: tile.row.isToday ? "Today" : "Day " + tile.row.id
        arabic: tile.row.isToday ? "اليوم" : "اليوم " + tile.row.id
    }

    Image {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 62
        source: `qrc:/Assets/Shop/pack-${tile.pack}.svg`
        sourceSize.height: 190
        opacity: tile.row.isClaimed ? 0.35 : 1
    }

    Row {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 256
        spacing: 10
        opacity: tile.row.isClaimed ? 0.5 : 1

        Image {
            anchors.verticalCenter: parent.verticalCenter
            source: `qrc:/Assets/Icons/${tile.row.isGem ? "gem" : "coin"}.svg`
            sourceSize: Qt.size(48, 48)
        }
        Digits { number: tile.row.amount; fontSize: 44 }
    }

    CheckMark { anchors.centerIn: parent; visible: tile.row.isClaimed; width: 96 }
    CountBadge { isAlert: tile.row.isClaimable }
}
