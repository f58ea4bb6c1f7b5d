import QtQuick
import Game

/// The notice that a friend or group member has come online or gone offline.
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
                // The direction mark makes the text run in the direction of the interface, even if it begins with a
                // name in another script.
                text: (Language.isRightToLeft ? "\u200f" : "\u200e") + ([words.persian, words.english, words.arabic][Language.current] ?? words.english)
                color: view.color
                elide: Text.ElideMiddle
                font.pixelSize: 36
                horizontalAlignment: Text.AlignHCenter
            }
        }
    }
}
