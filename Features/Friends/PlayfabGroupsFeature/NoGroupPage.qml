import QtQuick
import Game

/// The groups page for a player without a group. It lets them create a group or answer invitations.
Item {
    id: page

    required property GroupsMetaView view

    component Caption: Label {
        width: parent.width
        horizontalAlignment: Text.AlignLeft
        heavy: true
        color: Theme.brassLight
    }

    component Note: Label {
        width: parent.width
        horizontalAlignment: Text.AlignLeft
        fontSize: Theme.smallSize
        color: Theme.textDim
    }

    Rectangle {
        id: founding

        width: parent.width
        height: form.height + 2 * Theme.gap
        radius: Theme.radius
        color: Theme.panel
        border { width: 2; color: Theme.panelEdge }

        Column {
            id: form

            anchors.centerIn: parent
            width: parent.width - 2 * Theme.gap
            spacing: 20

            Row {
                spacing: Theme.gap

                Image { id: crest; source: "qrc:/Assets/Groups/crest.svg"; sourceSize: Qt.size(160, 160) }

                Column {
                    anchors.verticalCenter: parent.verticalCenter
                    width: form.width - crest.width - Theme.gap

                    Caption { persian: "تیم خودتان را بسازید"; english: "Create your own group"; arabic: "أنشئ فريقك" }
                    Note {
                        persian: "تا 20 عضو، چت روم، و نامی که حریف می‌بیند."
                        english: "Up to 20 members, a chat room of your own, and a name that opponents see."
                        arabic: "حتى 20 عضوًا، وغرفة دردشة خاصة، واسم يراه الخصوم."
                    }
                }
            }

            InputField {
                id: typedName

                objectName: "Group's name"
                width: parent.width
                isOneLine: true
                maximumLength: 100
                persian: "نام تیم"
                english: "The group's name"
                arabic: "اسم الفريق"
            }

            Item {
                width: parent.width
                height: create.height

                Row {
                    anchors { left: parent.left; leftMargin: Theme.gap; verticalCenter: parent.verticalCenter }
                    spacing: 12

                    Digits { anchors.verticalCenter: parent.verticalCenter; number: page.view.cost; fontSize: 52 }
                    Image { anchors.verticalCenter: parent.verticalCenter; source: "qrc:/Assets/Icons/gem.svg"; sourceSize.height: 68 }
                }

                PushButton {
                    id: create

                    anchors.right: parent.right
                    width: 480
                    persian: "ساخت تیم"
                    english: "Create group"
                    arabic: "إنشاء فريق"
                    onClicked: page.view.OnCreateGroupsClicked(typedName.text.trim())
                }
            }
        }
    }

    Item {
        id: heading

        anchors { top: founding.bottom; topMargin: 16 }
        width: parent.width
        height: 96

        Caption { anchors.verticalCenter: parent.verticalCenter; persian: "دعوت‌نامه‌ها"; english: "Invitations"; arabic: "الدعوات" }

        RoundButton {
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            width: 88
            height: 88
            persian: "به‌روزرسانی دعوت‌نامه‌ها"; english: "Refresh invitations"; arabic: "تحديث الدعوات"
            icon: "qrc:/Assets/Icons/icon-reload.svg"
            onClicked: page.view.OnGroupsButtonClicked()
        }
    }

    ListView {
        id: list

        anchors { top: heading.bottom; bottom: myId.top; topMargin: 12; bottomMargin: 16 }
        width: parent.width
        clip: true
        spacing: 14
        boundsBehavior: Flickable.DragOverBounds
        model: page.view.invitations

        delegate: GroupInviteView {
            width: list.width
            onAnswered: isAccepted => page.view.OnInviteAnswered(row.id, isAccepted)
        }
    }

    EmptyHint {
        over: list
        visible: page.view.hasNoInvitations
        picture: "qrc:/Assets/Friends/friends.svg"
        words: ({
            persian: "دعوت‌نامه‌ای ندارید. شناسه‌تان را برای ادمین یک تیم بفرستید تا دعوتتان کند.",
            english: "No invitations. Send your ID to the admin of a group to be invited.",
            arabic: "لا دعوات لديك. أرسل معرّفك إلى مسؤول فريق ليدعوك."
        })
    }

    IdStrip {
        id: myId

        anchors.bottom: parent.bottom
        playerId: page.view.myId
        caption: copied.running ? { persian: "کپی شد", english: "Copied", arabic: "تم النسخ" }
            : { persian: "شناسه‌ی شما برای دعوت", english: "Your ID for invitations", arabic: "معرّفك للدعوات" }
        onClicked: {
            InputService.CopyToClipboard(playerId);
            copied.restart();
        }

        Timer { id: copied; interval: 3000 }
    }
}
