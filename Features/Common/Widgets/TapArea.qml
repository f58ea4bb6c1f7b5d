import QtQuick
import Game

/// Receives the taps on its parent. It is large enough to be a comfortable touch target, even if the parent is smaller.
/// Wide parents need slightly less height.
MouseArea {
    anchors.centerIn: parent
    width: Math.max(parent.width, Theme.thumb)
    height: Math.max(parent.height, parent.width < 2 * Theme.thumb ? Theme.thumb : 0.86 * Theme.thumb)
}
