import QtQuick
import Game

/// Says who has come or gone.
FriendsNotificationView {
    id: view

    onNotified: notice.Show(4)

    Notice {
        id: notice

        name: "friends-notice"

        Item {
            PlayerText {
                readonly property var words: view.message

                anchors { fill: parent; margins: Theme.gap }
                // The mark makes it run as the interface does, whatever the script of the name at its start.
                text: (Language.isRightToLeft ? "\u200f" : "\u200e") + ([words.persian, words.english, words.arabic][Language.current] ?? words.english)
                color: view.color
                elide: Text.ElideMiddle
                font.pixelSize: 36
                horizontalAlignment: Text.AlignHCenter
            }
        }
    }
}
