import QtQuick
import Game

/// The `cursorDelegate` of a text that is typed. Qt's own is one unit wide, and so is lost in a small window.
Rectangle {
    width: 4
    visible: parent.cursorVisible
    color: Theme.brassLight
}
