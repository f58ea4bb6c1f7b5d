import QtQuick
import Game

/// A round button with a caption, like those at the sides of the menu.
Item {
    id: entry

    property alias icon: button.icon
    property alias iconShare: button.iconShare
    property alias persian: caption.persian
    property alias english: caption.english
    property alias arabic: caption.arabic
    property alias badge: badge
    /// The maximum width of the caption. It may exceed the button's width, because the menu leaves space beside its
    /// columns of buttons.
    property real captionWidth: 200

    signal clicked()

    width: 160
    height: 172

    MouseArea { anchors.fill: parent; onClicked: entry.clicked() }

    RoundButton {
        id: button

        anchors.horizontalCenter: parent.horizontalCenter
        width: 124
        height: 124
        iconShare: 0.72
        persian: caption.persian; english: caption.english; arabic: caption.arabic
        onClicked: entry.clicked()

        CountBadge { id: badge }
    }

    Label {
        id: caption

        anchors { horizontalCenter: parent.horizontalCenter; top: button.bottom }
        scale: Math.min(1, entry.captionWidth / width)
        heavy: true
        outlined: true
        fontSize: 28
    }
}
