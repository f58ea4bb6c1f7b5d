import QtQuick
import Game

/// A hint in the middle of an empty area, such as a list without entries. It has a picture if there is enough space.
Column {
    id: hint

    property Item over: parent
    property alias picture: picture.source
    property alias words: label.words

    anchors.centerIn: over
    width: over.width - 2 * Theme.margin
    spacing: Theme.gap

    Image { id: picture; anchors.horizontalCenter: parent.horizontalCenter; visible: hint.over.height > 480; sourceSize.height: 240 }
    Label { id: label; width: parent.width; color: Theme.textDim }
}
