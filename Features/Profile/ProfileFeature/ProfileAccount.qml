import QtQuick
import Game

/// The part of the profile with the player's e-mail address and the id by which friends can find them.
Column {
    id: account

    required property ProfileView profile
    required property MyCustomPanel window

    spacing: 16

    IdStrip {
        playerId: account.profile.playerId
        caption: playerId ? {
            persian: "شناسه‌ی شما، برای افزودن به دوستان",
            english: "Your ID, for friends to add you",
            arabic: "معرّفك، ليضيفك أصدقاؤك"
        }
            : { persian: "به سرور وصل نیستید", english: "Not connected", arabic: "غير متصل" }
        onClicked: account.profile.OnCopyPlayfabIdClicked()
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

            anchors { right: parent.right; rightMargin: 18; verticalCenter: parent.verticalCenter }
            visible: mail.draft !== account.profile.email && mail.draft !== ""
            persian: "ذخیره‌ی ایمیل"; english: "Save e-mail"; arabic: "حفظ البريد الإلكتروني"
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
