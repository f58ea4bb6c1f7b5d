import QtQuick
import Game

/// Takes the taps on its parent, also beside it where that is smaller than a thumb. What is wide may be a little lower.
MouseArea {
    anchors.centerIn: parent
    width: Math.max(parent.width, Theme.thumb)
    height: Math.max(parent.height, parent.width < 2 * Theme.thumb ? Theme.thumb : 0.86 * Theme.thumb)
}
