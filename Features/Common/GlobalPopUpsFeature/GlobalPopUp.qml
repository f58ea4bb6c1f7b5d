import QtQuick
import Game

GlobalPopUpView {
    popup: banner
    popUpInTransform: shown
    popUpOutTransform: hidden
    text: message

    Item { id: shown; width: parent.width; height: banner.height; y: Theme.noticePlace.y }
    Item { id: hidden; width: parent.width; height: banner.height; y: -banner.height - 40 }

    Rectangle {
        id: banner

        width: Theme.noticePlace.width
        height: Math.max(Theme.noticePlace.height, message.height + 32)
        radius: Theme.radius
        color: Theme.panel
        border { width: 4; color: Theme.brass }

        Label {
            id: message

            anchors.centerIn: parent
            width: parent.width - 2 * Theme.gap
            fontSize: 34
            lineSpacing: -20
            maximumLineCount: 6
        }

        BeforeNotices {}
    }
}
