import QtQuick
import Game

/// A lock on the corner of a button. It shows that the player needs their passcode to open the button's page.
Rounded {
    anchors { left: parent.left; bottom: parent.bottom }
    width: 52
    height: 52
    radius: 26
    color: Theme.brassDark

    Image { anchors.centerIn: parent; source: "qrc:/Assets/Icons/icon-lock.svg"; sourceSize: Qt.size(36, 36) }
}
