import QtQuick
import Game

/// Receives the taps on its parent. Extends beyond a small parent, to be a comfortable touch target. The minimum height
/// is slightly lower for wide parents.
MouseArea {
    anchors.centerIn: parent
    width: Math.max(parent.width, Theme.thumb)
    height: Math.max(parent.height, parent.width < 2 * Theme.thumb ? Theme.thumb : 0.86 * Theme.thumb)
}
