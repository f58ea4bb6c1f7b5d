import QtQuick
import Game

/// Where the player chooses a table, and what covers the screen while a match begins.
GameModesDetailsView {
    id: details

    choseOfflineOrOnlinePanel: panel
    gameModesLoading: loading

    component Room: Column {
        property alias persian: name.persian
        property alias english: name.english
        property alias arabic: name.arabic
        property alias entry: entry.number
        property alias prize: prize.number

        Label {
            id: name

            anchors.horizontalCenter: parent.horizontalCenter
            height: 40
            fontSize: 28
            color: Theme.textDim
        }
        Digits {
            id: entry

            anchors.horizontalCenter: parent.horizontalCenter
            height: 40
            fontSize: 30
        }
        Digits {
            id: prize

            anchors.horizontalCenter: parent.horizontalCenter
            height: 40
            fontSize: 30
            color: Theme.brassLight
        }
    }

    Panel {
        id: panel

        title { persian: "میزها"; english: "Tables"; arabic: "الطاولات" }

        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: Theme.margin

            Image {
                anchors.verticalCenter: parent.verticalCenter
                source: details.bgImage
                sourceSize.height: 120
            }
            Column {
                anchors.bottom: parent.bottom

                spacing: 6

                Image { source: "qrc:/Assets/Icons/coin.svg"; sourceSize.height: 34 }
                Image { source: "qrc:/Assets/Icons/trophy.svg"; sourceSize.height: 34 }
            }
            Room {
                entry: details.quickMatchRoomEntry
                prize: details.quickMatchRoomPrize
                persian: "سریع"
                english: "Quick"
                arabic: "سريع"
            }
            Room {
                entry: details.turboRoomEntry
                prize: details.turboRoomPrize
                persian: "توربو"
                english: "Turbo"
                arabic: "توربو"
            }
            Room {
                entry: details.standardRoomEntry
                prize: details.standardRoomPrize
                persian: "استاندارد"
                english: "Standard"
                arabic: "قياسي"
            }
        }

        Tables { anchors.horizontalCenter: parent.horizontalCenter }
    }

    // The deal is worth seeing: only the fingers are kept off.
    MouseArea { id: loading; anchors.fill: parent; visible: false }
}
