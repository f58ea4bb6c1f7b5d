import QtQuick
import Game

/// What stands where a list of the group's page is empty: the crest, and what to do next.
Column {
    property alias words: hint.words
    property alias showsCrest: crest.visible

    width: parent.width - 2 * Theme.margin
    spacing: Theme.gap

    Image { id: crest; anchors.horizontalCenter: parent.horizontalCenter; source: "qrc:/Assets/Groups/crest.svg"; sourceSize.height: 240 }
    Label { id: hint; width: parent.width; color: Theme.textDim }
}
