import QtQuick
import Game

GlobalLoadingView {
    id: view

    Rectangle {
        anchors.fill: parent
        visible: view.isUp || opacity > 0
        opacity: view.isUp ? 1 : 0
        color: Theme.shade

        Behavior on opacity { NumberAnimation { duration: 200 } }

        TouchBlocker {}
        BackKey {}

        Spinner { anchors.centerIn: parent }
    }
}
