import QtQuick
import Game

/// A row of a player's badges, scaled to the height of this item. The badges overlap if the item is too narrow.
BadgesView {
    id: strip

    /// True to show descriptions below the badges, false to show them above.
    property bool describesBelow: true
    property int spacing: 6

    Row {
        id: line

        anchors.horizontalCenter: parent.horizontalCenter
        spacing: Math.min(strip.spacing, (strip.width - strip.height * strip.badges.count) / Math.max(1, strip.badges.count - 1))

        Repeater {
            model: strip.badges

            Image {
                id: badge

                required property var row
                readonly property bool isDescribed: strip.described === row.id

                objectName: "Badge " + row.id
                width: strip.height
                height: width
                z: isDescribed ? 1 : 0
                source: row.picture
                sourceSize: Qt.size(width, height)

                MouseArea { anchors { fill: parent; margins: -Math.max(0, line.spacing / 2) } onClicked: strip.OnClicked(badge.row.id) }

                Loader {
                    readonly property real inStrip: line.x + badge.x

                    // Centre the description on its badge, but keep it inside the strip. If it is wider than the strip,
                    // centre it on the strip.
                    x: width > strip.width ? (strip.width - width) / 2 - inStrip
                        : Math.max(-inStrip, Math.min(strip.width - inStrip - width, (badge.width - width) / 2))
                    y: strip.describesBelow ? badge.height + 8 : -height - 8
                    active: badge.isDescribed
                    sourceComponent: Rectangle {
                        width: description.width + 40
                        height: description.height + 16
                        radius: 22
                        color: Theme.ivory
                        border { width: 3; color: Theme.brass }

                        Label {
                            id: description
                            anchors.centerIn: parent
                            words: badge.row.description
                            fontSize: 28
                            color: Theme.textDark
                        }
                    }
                }
            }
        }
    }
}
