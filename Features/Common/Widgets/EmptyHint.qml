import QtQuick
import Game

/// Stands in the middle of a list that is empty: a picture if there is room for it, and what to do next.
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
