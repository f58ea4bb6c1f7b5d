import QtQuick
import Game

/// Receives the taps on its parent. If the parent is smaller than a thumb, the area extends beyond it. Wide parents get
/// slightly less height.
MouseArea {
    anchors.centerIn: parent
    width: Math.max(parent.width, Theme.thumb)
    height: Math.max(parent.height, parent.width < 2 * Theme.thumb ? Theme.thumb : 0.86 * Theme.thumb)
}
