import QtQuick
import Game

/// A group member, with their role and status.
Rectangle {
    id: member

    required property var row

    signal clicked()

    objectName: "member-" + row.id
    height: 166
    radius: Theme.radius
    color: touch.pressed ? Theme.feltLight : Theme.panelLight
    border { width: 2; color: Theme.panelEdge }

    MouseArea { id: touch; anchors.fill: parent; onClicked: member.clicked() }

    FriendHeading {
        anchors { left: parent.left; right: rank.left; margins: 12; verticalCenter: parent.verticalCenter }
        person: member.row
    }

    Rectangle {
        id: rank

        anchors { right: parent.right; rightMargin: Theme.gap; verticalCenter: parent.verticalCenter }
        width: role.width + 40
        height: 60
        radius: height / 2
        color: member.row.isAdministrator ? Theme.brass : Theme.night

        Label {
            id: role

            anchors.centerIn: parent
            words: member.row.role
            heavy: true
            fontSize: 28
            color: member.row.isAdministrator ? Theme.textDark : Theme.textDim
        }
    }
}
