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

        property alias picture: picture.source

        width: 260
        height: 190

        Image {
            id: picture

            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 20 }
            width: parent.width - 28
            height: 94
            sourceSize: Qt.size(width, height)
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

        Table { id: quick; tableId: 1; picture: "qrc:/Assets/Tables/Normal_Bg.svg" }
        Table { id: turbo; tableId: 2; picture: "qrc:/Assets/Tables/Turbo_Bg.svg" }
        Table { id: standard; tableId: 3; picture: "qrc:/Assets/Tables/Standard_Bg.svg" }
        Table { id: openHands; tableId: 4; picture: "qrc:/Assets/Tables/Visible_Bg.svg" }
        Table { id: highQuick; tableId: 5; picture: "qrc:/Assets/Tables/Normal_Bg.svg" }
        Table { id: highTurbo; tableId: 6; picture: "qrc:/Assets/Tables/Turbo_Bg.svg" }
    }
}
