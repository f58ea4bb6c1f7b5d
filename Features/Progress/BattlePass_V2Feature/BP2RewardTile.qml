import QtQuick
import Game

/// A battle pass reward: locked, claimable or claimed. Tapping the picture of a reward that can't be claimed enlarges
/// the picture, unless `reward.zoom` is 0.
Rectangle {
    id: tile

    required property var reward
    property bool isPremium: false

    signal clicked()
    signal enlarged(Item magnifier)

    width: 380
    height: 236
    radius: Theme.radius
    gradient: Gradient {
        GradientStop {
            position: 0
            color: Qt.lighter(tile.isPremium ? Theme.violetDark : Theme.panelLight, tile.reward.canBeClaimed ? 1.6 : 1.1)
        }
        GradientStop {
            position: 1
            color: Qt.darker(tile.isPremium ? Theme.violetDark : Theme.panelLight, tile.reward.canBeClaimed ? 1 : 1.6)
        }
    }
    border {
        width: tile.reward.canBeClaimed ? 7 : tile.reward.isMilestone ? 4 : 2
        color: tile.reward.canBeClaimed ? Theme.brassLight : tile.reward.isMilestone ? Theme.brassDark : tile.isPremium ? Theme.violet : Theme.panelEdge
    }
    scale: touch.pressed ? 0.96 : 1

    Behavior on scale { NumberAnimation { duration: Theme.quick } }

    MouseArea { id: touch; anchors.fill: parent; onClicked: tile.clicked() }

    Rectangle {
        anchors.centerIn: picture
        visible: tile.reward.needsBlankCardBehind
        width: 132
        height: 152
        radius: 16
        color: Theme.ivory
        opacity: picture.opacity
    }

    Image {
        id: picture

        anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: parent.top; verticalCenterOffset: 94 }
        width: tile.reward.needsBlankCardBehind ? 112 : 220
        height: tile.reward.needsBlankCardBehind ? 132 : tile.reward.zoom > 0 ? 150 : 176
        source: tile.reward.picture
        sourceSize: Qt.size(width, height)
        fillMode: Image.PreserveAspectFit
        opacity: tile.reward.isClaimed ? 0.4 : 1

        KestromMagnifier {
            id: magnifier

            readonly property var words: tile.reward.enlargedLabel

            enabled: tile.reward.zoom > 0 && !tile.reward.canBeClaimed
            magnifyCoef: tile.reward.zoom
            onClicked: tile.clicked()
            onMagnifyFinished: tile.enlarged(magnifier)
        }
    }

    Label {
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 12 }
        scale: Math.min(1, (tile.width - 40) / width)
        words: tile.reward.label
        heavy: true
        fontSize: Theme.smallSize
        color: tile.reward.isClaimed ? Theme.textDim : Theme.text
    }

    Rounded {
        anchors { right: parent.right; top: parent.top; margins: 14 }
        width: 60
        height: 60
        radius: 30
        color: tile.reward.isClaimed ? Theme.jade : tile.reward.canBeClaimed ? Theme.ruby : Theme.shade

        Image {
            anchors.centerIn: parent
            source: "qrc:/Assets/Icons/icon-" + (tile.reward.isClaimed ? "check" : tile.reward.canBeClaimed ? "gift" : "lock") + ".svg"
            sourceSize: Qt.size(38, 38)
        }
    }
}
