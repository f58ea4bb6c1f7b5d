import QtQuick
import Game

/// Receives the taps on its parent. It is about as large as a thumb, even if the parent is smaller. For wide parents,
/// slightly less height is enough.
MouseArea {
    anchors.centerIn: parent
    width: Math.max(parent.width, Theme.thumb)
    height: Math.max(parent.height, parent.width < 2 * Theme.thumb ? Theme.thumb : 0.86 * Theme.thumb)
}
