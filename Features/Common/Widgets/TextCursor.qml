import QtQuick
import Game

/// The `cursorDelegate` of a text that is typed. Qt's own is one unit wide, and so is lost in a small window.
Rectangle {
    id: cursor

    /// A text begins on the side of its own script, an empty line on that of the interface.
    readonly property bool waitsAtRight: Language.isRightToLeft && parent.length === 0 && parent.preeditText === ""

    width: 4
    visible: parent.cursorVisible
    color: Theme.brassLight
    transform: Translate { x: cursor.waitsAtRight ? cursor.parent.width - cursor.width - cursor.x : 0 }
}
