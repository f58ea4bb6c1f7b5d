import QtQuick
import Game

GlobalLoadingView {
    globalPanel: panel

    Rectangle {
        id: panel

        anchors.fill: parent
        color: Theme.shade

        MouseArea { anchors.fill: parent }
        BackKey {}

        Spinner { anchors.centerIn: parent }
    }
}
