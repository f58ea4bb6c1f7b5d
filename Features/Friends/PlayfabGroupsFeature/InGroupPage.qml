import QtQuick
import Game

/// The groups page for a group member: the group's name, and tabs to chat, view the members and invite players.
Item {
    id: page

    required property GroupsMetaView view
    /// The number of the visible tab. It changes gradually, so that the tabs slide.
    property real position: tabs.current

    signal leaveClicked()

    component Sheet: Item {
        required property int number

        x: (number - page.position) * width * (Language.isRightToLeft ? -1 : 1)
        width: parent.width
        height: parent.height
        visible: Math.abs(number - page.position) < 1
    }

    Behavior on position { NumberAnimation { duration: Theme.calm; easing.type: Easing.OutQuad } }

    Item {
        id: heading

        width: parent.width
        height: 116

        Image { id: crest; anchors.left: parent.left; source: "qrc:/Assets/Groups/crest.svg"; sourceSize: Qt.size(116, 116) }

        Column {
            anchors { left: crest.right; right: buttons.left; margins: 16; verticalCenter: parent.verticalCenter }

            PlayerText { width: parent.width; text: page.view.groupName; color: Theme.brassLight; font { bold: true; pixelSize: 46 } }
            Label {
                width: parent.width
                horizontalAlignment: Text.AlignLeft
                fontSize: 30
                color: Theme.textDim
                persian: `${page.view.roster.count} عضو از ${page.view.maxMembers}`
                english: `${page.view.roster.count} of ${page.view.maxMembers} members`
                arabic: `الأعضاء: ${page.view.roster.count} من ${page.view.maxMembers}`
            }
        }

        Row {
            id: buttons

            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            spacing: Theme.gap

            RoundButton {
                persian: "به‌روزرسانی تیم"; english: "Refresh group"; arabic: "تحديث الفريق"
                icon: "qrc:/Assets/Icons/icon-reload.svg"
                onClicked: page.view.OnRefreshGroupsClicked()

                Item {
                    anchors.bottom: parent.bottom
                    width: parent.width
                    height: Math.round(parent.height * page.view.refreshCooldown)
                    clip: true

                    Rectangle { anchors.bottom: parent.bottom; width: parent.width; height: width; radius: width / 2; color: Theme.shade }
                }
            }

            RoundButton {
                persian: "خروج از تیم"
                english: "Leave group"
                arabic: "مغادرة الفريق"
                icon: "qrc:/Assets/Icons/icon-exit.svg"
                onClicked: page.leaveClicked()
            }
        }
    }

    Tabs {
        id: tabs

        anchors { top: heading.bottom; topMargin: 12 }
        width: parent.width
        height: 88
        names: [
            { persian: "گفتگو", english: "Chat", arabic: "الدردشة" },
            { persian: "اعضا", english: "Roster", arabic: "الأعضاء" },
            { persian: "دعوت", english: "Invite", arabic: "دعوة" }
        ]
        onChosen: index => current = index

        Item {
            anchors.left: parent.left
            width: tabs.width / 3 - 24
            height: tabs.height

            CountBadge { objectName: "talk-news"; isAlert: page.view.hasUnreadTalk }
        }
    }

    Binding { target: page.view; property: "isTalkInSight"; value: room.visible }

    Connections {
        target: page.view

        function onInvitationSent(id) {
            if (typedId.text.trim() === id)
                typedId.text = "";
        }
    }

    Item {
        anchors { top: tabs.bottom; topMargin: 16; bottom: parent.bottom }
        width: parent.width
        // Off while no tab is sliding, because clipping would cut off touch areas that extend beyond their buttons.
        clip: page.position !== tabs.current

        Sheet {
            number: 0

            ChatRowList {
                id: room

                anchors { top: parent.top; bottom: composer.top; bottomMargin: 16 }
                width: parent.width
                rows: page.view.chat
                followedShare: 0.1
                onSenderClicked: row => page.view.OnChatRowClicked(row.id)
            }

            EmptyHint {
                over: room
                visible: page.view.chat.count === 0
                picture: "qrc:/Assets/Groups/crest.svg"
                words: ({
                    persian: "هنوز پیامی نیست. به هم‌تیمی‌ها سلام کنید!",
                    english: "No messages yet. Say hello to your group!",
                    arabic: "لا رسائل بعد. ألقِ التحية على فريقك!"
                })
            }

            RoomComposer {
                id: composer

                anchors.bottom: parent.bottom
                width: parent.width
                isOfGroup: true
                onSent: room.glideToPresent()
            }
        }

        Sheet {
            number: 1

            ListView {
                anchors.fill: parent
                clip: true
                spacing: 14
                boundsBehavior: Flickable.DragOverBounds
                model: page.view.roster
                delegate: GroupRosterElementView { width: ListView.view.width; onClicked: page.view.OnMemberClicked(row.id) }
            }
        }

        Sheet {
            number: 2

            EmptyHint {
                picture: "qrc:/Assets/Friends/friends-add.svg"
                words: ({
                    persian: "ادمین‌ها می‌توانند بازیکنی را با شناسه‌اش، از لیست دوستان یا از چت روم دعوت کنند.",
                    english: "Admins invite players by their ID, from the friends list or from the chat room.",
                    arabic: "يدعو المسؤولون اللاعبين بمعرّفاتهم أو من قائمة الأصدقاء أو من غرفة الدردشة."
                })

                InputField {
                    id: typedId

                    objectName: "Invitee's id"
                    width: parent.width
                    isOneLine: true
                    maximumLength: 64
                    persian: "شناسه‌ی بازیکن"
                    english: "The player's ID"
                    arabic: "معرّف اللاعب"
                    onAccepted: if (text.trim() !== "") page.view.SendInvitation(text)
                }

                PushButton {
                    anchors.horizontalCenter: parent.horizontalCenter
                    width: 560
                    enabled: typedId.draft.trim() !== ""
                    persian: "ارسال دعوت‌نامه"
                    english: "Send invitation"
                    arabic: "إرسال الدعوة"
                    onClicked: page.view.SendInvitation(typedId.text)
                }
            }
        }
    }
}
