import QtQuick
import Game

/// In the profile: the id by which friends find the player, and the e-mail address.
Column {
    id: account

    required property ProfileView profile
    required property MyCustomPanel window

    spacing: 16

    Rectangle {
        width: parent.width
        height: 120
        radius: Theme.radius
        color: Theme.night

        Column {
            anchors { left: parent.left; right: copy.left; margins: Theme.gap; verticalCenter: parent.verticalCenter }

            Label {
                anchors.left: parent.left
                fontSize: 26
                color: Theme.textDim
                persian: account.profile.playerId ? "شناسه‌ی شما، برای افزودن به دوستان" : "به سرور وصل نیستید"
                english: account.profile.playerId ? "Your id, for friends to add you" : "Not connected"
                arabic: account.profile.playerId ? "معرّفك، ليضيفك أصدقاؤك" : "غير متصل"
            }
            Figure { anchors.left: parent.left; visible: text !== ""; text: account.profile.playerId; font.pixelSize: text.length > 20 ? 30 : 40 }
        }

        MouseArea { anchors.fill: parent; onClicked: account.profile.OnCopyPlayfabIdClicked() }

        RoundButton {
            id: copy

            anchors { right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter }
            visible: account.profile.playerId !== ""
            name: "Copy my id"
            icon: "qrc:/Assets/ChatRoom/icon-copy.svg"
            onClicked: account.profile.OnCopyPlayfabIdClicked()
        }
    }

    Item {
        width: parent.width
        height: mail.height

        InputField {
            id: mail

            objectName: "Mail field"
            anchors { left: parent.left; right: save.visible ? save.left : parent.right; rightMargin: save.visible ? 12 : 0 }
            isOneLine: true
            maximumLength: 254
            text: account.profile.email
            persian: "ایمیل (اختیاری)"
            english: "E-mail address (optional)"
            arabic: "البريد الإلكتروني (اختياري)"
            onAccepted: account.profile.OnMailEndValueChanged(text)
        }

        RoundButton {
            id: save

            anchors { right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter }
            visible: mail.text !== account.profile.email && mail.text !== ""
            name: "Save e-mail"
            icon: "qrc:/Assets/Icons/icon-check.svg"
            onClicked: mail.accepted()
        }
    }

    Connections {
        target: account.window

        function onActionBeforeOpen() { mail.text = account.profile.email; }
        function onActionBeforeClose() { mail.accepted(); }
    }
}
