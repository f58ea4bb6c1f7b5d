import QtQuick
import Game

/// The `cursorDelegate` of a text that is typed. Qt's own is one unit wide, and so is lost in a small window.
Rectangle {
    id: cursor

    /// A text begins on the side of its own script, an empty line on that of the interface.
    readonly property bool waitsAtRight: Language.isRightToLeft && parent.length === 0 && parent.preeditText === ""
    /// Up to the right edge. Behind a number that stands there it would be out of sight.
    readonly property real room: parent.width - width - x

    width: 4
    visible: parent.cursorVisible
    color: Theme.brassLight
    transform: Translate { x: cursor.waitsAtRight ? cursor.room : Math.min(0, cursor.room) }
}
