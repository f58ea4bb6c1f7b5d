import QtQuick
import Game

/// A "Plus" label for features that require a Plus membership. Members don't see it.
PlusAccountView {
    anchors { right: parent.right; top: parent.top; topMargin: -height / 2 }
    visible: !isMember
    width: word.width + 26
    height: 42

    Rectangle { anchors.fill: parent; radius: height / 2; color: Theme.brass; border { width: 2; color: Theme.ivory } }

    Label {
        id: word

        anchors.centerIn: parent
        persian: "پلاس"
        english: "Plus"
        arabic: "بلس"
        heavy: true
        fontSize: 28
        color: Theme.textDark
    }
}
