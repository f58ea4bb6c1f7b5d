import QtQuick
import Game

/// Says who has come or gone.
FriendsNotificationView {
    id: view

    onNotified: notice.Show(4)

    Notice {
        id: notice

        name: "friends-notice"

        PlayerText {
            padding: Theme.gap
            text: view.message
            color: view.color
            elide: Text.ElideMiddle
            font.pixelSize: 36
            horizontalAlignment: Text.AlignHCenter
            verticalAlignment: Text.AlignVCenter
        }
    }
}
