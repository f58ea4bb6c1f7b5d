import QtQuick
import Game

/// The `cursorDelegate` of text fields. Qt's own cursor is only one scene unit wide, which is hard to see in a small
/// window.
Rectangle {
    id: cursor

    /// True if the field is empty and the interface's language is written from right to left. Once the field contains
    /// text, the text's own direction determines the alignment.
    readonly property bool waitsAtRight: Language.isRightToLeft && parent.length === 0 && parent.preeditText === ""

    width: 4
    visible: parent.cursorVisible
    color: Theme.brassLight
    transform: Translate { x: cursor.waitsAtRight ? cursor.parent.width - cursor.width - cursor.x : 0 }
}
