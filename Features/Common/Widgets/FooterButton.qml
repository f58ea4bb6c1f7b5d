import QtQuick
import Game

/// A button in the menu's footer. It is highlighted while its page is open.
Item {
    id: button

    property alias icon: picture.source
    property alias persian: caption.persian
    property alias english: caption.english
    property alias arabic: caption.arabic
    property alias badge: badge
    property bool isCurrent: false

    signal clicked()

    width: 208
    height: Theme.footerHeight
    Accessible.role: Accessible.Button
    Accessible.name: caption[Language.name]
    Accessible.onPressAction: ScreenReader.Press(button)

    Rounded {
        anchors { fill: parent; margins: 10 }
        radius: Theme.radius
        color: Theme.feltLight
        opacity: button.isCurrent ? 1 : touch.pressed ? 0.5 : 0

        Behavior on opacity { NumberAnimation { duration: Theme.quick } }
    }

    Item {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 24
        width: 130
        height: 84

        Image { id: picture; anchors.centerIn: parent; width: 84; height: 84; sourceSize: Qt.size(84, 84) }
        CountBadge { id: badge }
    }

    Label {
        id: caption

        anchors.horizontalCenter: parent.horizontalCenter
        y: 112
        scale: Math.min(1, (button.width - 36) / width)
        heavy: true
        fontSize: 30
        color: button.isCurrent ? Theme.brassLight : Theme.text
    }

    MouseArea { id: touch; anchors.fill: parent; onClicked: button.clicked() }
}
