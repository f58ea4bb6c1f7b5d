import QtQuick
import Game

/// The tables of another player, each with its medals.
TablesOnProfileView {
    id: profile

    implicitWidth: items.width
    implicitHeight: items.height
    tables: [quick, turbo, standard, openHands, highQuick, highTurbo]

    component Table: TablesOnProfileItemView {
        id: item

        width: 260
        height: 190

        Image {
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 20 }
            width: parent.width - 28
            height: 94
            sourceSize: Qt.size(width, height)
            source: item.picture
            opacity: item.pictureOpacity
        }

        Rectangle {
            anchors.fill: parent
            radius: 30
            color: "transparent"
            border { width: 5; color: item.border }
        }
        Image {
            y: -20
            sourceSize: Qt.size(260, 210)
            source: item.frame
            opacity: item.border.a
        }

        Row {
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 18 }
            spacing: 6

            Repeater {
                model: item.stars

                Medal { width: 40; color: modelData }
            }
        }
    }

    Grid {
        id: items

        columns: 3
        spacing: Theme.gap

        Table { id: quick; tableId: 1 }
        Table { id: turbo; tableId: 2 }
        Table { id: standard; tableId: 3 }
        Table { id: openHands; tableId: 4 }
        Table { id: highQuick; tableId: 5 }
        Table { id: highTurbo; tableId: 6 }
    }
}
