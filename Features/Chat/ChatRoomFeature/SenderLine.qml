import QtQuick
import Game

/// The line above a message in a chat room: the sender's badges, their coloured name, and the time.
Row {
    id: line

    property alias name: name.text
    property alias nameColor: name.color
    property alias isBold: name.font.bold
    property bool isOutlined
    property alias outline: name.styleColor
    property alias glow: glow.color
    property bool isAnimated
    property alias time: time.text
    /// The maximum width of the line. A name that doesn't fit is cut off.
    property real widest
    property alias badges: places.model

    signal badgeClicked(var description)

    height: 52
    spacing: 18

    Row {
        id: badges

        objectName: "Badges"
        anchors.verticalCenter: parent.verticalCenter

        Repeater {
            id: places

            RowItem {
                id: badge

                property alias picture: picture.source
                // Used instead of `visible`, which doesn't report changes while the row is pooled.
                property bool isWorn

                width: isWorn ? 46 : 0
                height: 46
                visible: isWorn

                Image { id: picture; anchors.fill: parent; sourceSize: Qt.size(46, 46); asynchronous: true }
                MouseArea { objectName: "Badge"; anchors.fill: parent; onClicked: line.badgeClicked(badge.row.description) }
            }
        }
    }

    PlayerText {
        id: name

        width: Math.min(implicitWidth, line.widest - badges.width - time.width - 2 * line.spacing)
        height: parent.height
        font.pixelSize: 34
        style: line.isOutlined ? Text.Outline : Text.Normal

        Rectangle {
            id: glow

            anchors { fill: parent; margins: 2; leftMargin: -6; rightMargin: -6 }
            z: -1
            radius: height / 2
            opacity: 0.2
        }

        SequentialAnimation on opacity {
            running: line.isAnimated && line.visible
            loops: Animation.Infinite
            onStopped: () => name.opacity = 1

            NumberAnimation { to: 0.6; duration: 900; easing.type: Easing.InOutSine }
            NumberAnimation { to: 1; duration: 900; easing.type: Easing.InOutSine }
        }
    }

    PlayerText { id: time; height: parent.height; color: Theme.textDim; opacity: 0.8; font.pixelSize: 28 }
}
