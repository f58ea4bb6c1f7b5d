import QtQuick
import Game

/// An invitation to a group, with buttons to accept or decline.
Rectangle {
    id: invite

    required property var row

    signal answered(bool isAccepted)

    objectName: "invitation-" + row.name
    height: 150
    radius: Theme.radius
    color: Theme.panelLight
    border { width: 2; color: Theme.panelEdge }

    Image {
        id: crest

        anchors { left: parent.left; leftMargin: 16; verticalCenter: parent.verticalCenter }
        source: "qrc:/Assets/Groups/crest.svg"
        sourceSize: Qt.size(110, 110)
    }

    Column {
        anchors { left: crest.right; right: answers.left; margins: 16; verticalCenter: parent.verticalCenter }

        PlayerText { width: parent.width; text: invite.row.name; font.bold: true }

        Row {
            spacing: 10

            Label { id: from; persian: "از طرف"; english: "from"; arabic: "من"; fontSize: Theme.smallSize; color: Theme.textDim }
            PlayerText {
                width: parent.parent.width - from.width - 10
                text: invite.row.sender
                font.pixelSize: Theme.smallSize
                color: Theme.brassLight
            }
        }
    }

    Row {
        id: answers

        anchors { right: parent.right; rightMargin: Theme.gap; verticalCenter: parent.verticalCenter }
        spacing: 16

        RoundButton {
            persian: "رد"
            english: "Decline"
            arabic: "رفض"
            icon: "qrc:/Assets/Icons/icon-close.svg"
            iconShare: 0.44
            onClicked: invite.answered(false)
        }

        PushButton {
            width: 220
            height: 100
            persian: "عضویت"
            english: "Join"
            arabic: "انضمام"
            label.fontSize: Theme.textSize
            face: Theme.jade
            edge: Theme.jadeDark
            ink: Theme.text
            onClicked: invite.answered(true)
        }
    }
}
