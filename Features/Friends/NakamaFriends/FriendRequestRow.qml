import QtQuick
import Game

/// A friend request, with a button for each answer.
Rectangle {
    id: request

    required property var row

    signal accepted()
    signal declined()

    height: 150
    radius: Theme.radius
    color: Theme.night
    border { width: 2; color: Theme.panelEdge }

    Portrait {
        id: portrait

        anchors { left: parent.left; leftMargin: Theme.gap / 2; verticalCenter: parent.verticalCenter }
        width: 140
        avatar: request.row.avatar
    }

    PlayerText {
        anchors { left: portrait.right; right: answers.left; margins: Theme.gap / 2; verticalCenter: parent.verticalCenter }
        text: request.row.name
    }

    Row {
        id: answers

        anchors { right: parent.right; rightMargin: Theme.gap; verticalCenter: parent.verticalCenter }
        spacing: Theme.gap
        visible: !request.row.isLoading

        RoundButton {
            persian: "رد"
            english: "Decline"
            arabic: "رفض"
            icon: "qrc:/Assets/Icons/icon-close.svg"
            iconShare: 0.44
            onClicked: request.declined()
        }

        PushButton {
            width: 220
            height: 100
            persian: "قبول"
            english: "Accept"
            arabic: "قبول"
            label.fontSize: Theme.textSize
            face: Theme.jade
            edge: Theme.jadeDark
            ink: Theme.text
            onClicked: request.accepted()
        }
    }

    Spinner { anchors.centerIn: answers; scale: 0.45; visible: request.row.isLoading }
}
