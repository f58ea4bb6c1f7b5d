import QtQuick
import Game

/// A line below the place of the pop-ups that says who has come or gone. Taps go through it.
FriendsNotificationView {
    id: view

    Plug {
        slot: "scene.top"

        Item {
            Rectangle {
                objectName: "friends-notice"
                anchors.horizontalCenter: parent.horizontalCenter
                y: Theme.headerHeight + (view.isShown ? 110 : 80)
                width: news.width + 2 * Theme.margin
                height: 92
                radius: height / 2
                color: Theme.night
                border { width: 3; color: Theme.panelEdge }
                opacity: view.isShown ? 1 : 0
                visible: opacity > 0

                Behavior on opacity { NumberAnimation { duration: Theme.calm } }
                Behavior on y { NumberAnimation { duration: Theme.calm } }

                PlayerText {
                    id: news

                    anchors.centerIn: parent
                    width: Math.min(implicitWidth, 900)
                    text: view.message
                    color: view.color
                    elide: Text.ElideMiddle
                    font.pixelSize: 36
                }
            }
        }
    }
}
