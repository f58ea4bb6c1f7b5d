import QtQuick
import Game

GlobalPopUpView {
    popup: banner
    popUpInTransform: shown
    popUpOutTransform: hidden
    text: message

    Item { id: shown; width: parent.width; height: banner.height; y: 60 }
    Item { id: hidden; width: parent.width; height: banner.height; y: -banner.height - 40 }

    Rectangle {
        id: banner

        width: Math.min(parent.width - 2 * Theme.margin, 1000)
        height: message.height + 64
        radius: Theme.radius
        color: Theme.panel
        border { width: 4; color: Theme.brass }

        Label {
            id: message

            anchors.centerIn: parent
            width: parent.width - 80
        }
    }
}
