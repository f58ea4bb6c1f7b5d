import QtQuick
import Game

/// A smaller version of `PlusMark` for round buttons, with an icon instead of text.
PlusAccountView {
    anchors { right: parent.right; top: parent.top; margins: -16 }
    visible: !isMember
    width: 48
    height: 48

    Image { anchors.fill: parent; source: "qrc:/Assets/Shop/sign-plus.svg"; sourceSize: Qt.size(48, 48) }
}
