import QtQuick
import Game

/// The page on which the player chooses a table. Also blocks taps while an offline match begins.
GameModesDetailsView {
    id: details

    choseOfflineOrOnlinePanel: panel
    gameModesLoading: loading

    Tables { id: tables }

    Page {
        id: panel

        objectName: "tables"
        eventName: "Tables_Opened"
        title { persian: "یک میز انتخاب کنید"; english: "Choose a table"; arabic: "اختر طاولة" }
        isOnMenuAfterThis: true

        Item {
            Grid {
                id: grid

                anchors { left: parent.left; right: parent.right; top: parent.top; bottom: join.top; bottomMargin: Theme.gap }
                columns: 2
                spacing: Theme.gap

                Repeater {
                    model: tables.table

                    TableTile {
                        required property GameModeVeiw modelData

                        table: modelData
                        width: (grid.width - grid.spacing) / 2
                        height: Math.min(540, (grid.height - 2 * grid.spacing) / 3)
                    }
                }
            }

            PushButton {
                id: join

                anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 12 }
                width: 690
                height: 136
                icon: "qrc:/Assets/Icons/icon-play.svg"
                persian: "پیدا کردن حریف"
                english: "Find an opponent"
                arabic: "ابحث عن خصم"
                onClicked: InputService.OnJoinRoomClickedSystem()
            }
        }
    }

    // Blocks taps without covering the table, so that the player can watch the deal.
    TouchBlocker { id: loading; visible: false }
}
