import QtQuick
import Game

/// Part of the settings: the player's id, which customer support asks for, and a button to log in again.
PlayfabIdView {
    id: account

    Plug {
        slot: "settings.buttons"
        order: 90

        Item {
            height: 100

            Column {
                anchors { left: parent.left; right: refresh.left; rightMargin: Theme.gap; verticalCenter: parent.verticalCenter }

                Label {
                    width: parent.width
                    horizontalAlignment: Qt.AlignLeft
                    fontSize: 28
                    color: Theme.textDim
                    persian: account.text ? "شناسه‌ی شما" : "به سرور وصل نیستید"
                    english: account.text ? "Your player ID" : "Not connected"
                    arabic: account.text ? "معرّفك" : "غير متصل"
                }
                Figure {
                    width: parent.width
                    horizontalAlignment: Text.AlignLeft
                    visible: text !== ""
                    text: account.text
                    wrapMode: Text.WrapAnywhere
                    font.pixelSize: text.length > 20 ? 28 : 32
                }
            }

            SecondaryButton {
                id: refresh

                anchors.right: parent.right
                width: 300
                height: parent.height
                persian: "تازه‌سازی"
                english: "Refresh"
                arabic: "تحديث"
                onClicked: account.Refresh()
            }
        }
    }
}
