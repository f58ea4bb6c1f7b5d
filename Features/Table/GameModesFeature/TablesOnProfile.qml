import QtQuick
import Game

/// The tables on a player's profile, with the medals won at each table.
Grid {
    columns: 3
    spacing: Theme.gap

    Repeater {
        model: 6

        TablesOnProfileItemView {
            id: item

            tableId: index + 1
            width: 260
            height: 190

            Label {
                y: 6
                width: parent.width
                fontSize: 28
                words: TableNames.names[item.mode]
            }
            Image {
                anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 46 }
                width: parent.width - 56
                height: 83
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
    }
}
