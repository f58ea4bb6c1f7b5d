import QtQuick
import Game

/// The public chat room, the buttons that open it from the menu's footer and from a match, and the setting for match
/// invitations from the room.
PublicChatRoomView {
    id: view

    /// The status icons on the buttons that open the room: a lock if the player has protected the page with a passcode,
    /// and a spinner while the room loads.
    component Signs: Item {
        LockBadge { visible: view.isLocked }
        Loader { anchors.centerIn: parent; active: view.isLoading; sourceComponent: Spinner { scale: 0.5 } }
    }

    BazarView { id: bazar; value: BazarView.ChatRoom }
    // Provides the messages for `ChatRowList`. Closing the page deletes the messages. While the page fades out, this
    // item is invisible, which stops its updates and keeps the messages on the page.
    PublicChatRowsView { id: rowsView; visible: page.isUp || !page.visible }
    ChatroomLicenseView { id: license }

    Plug {
        slot: "menu.footer"
        order: 5
        shown: !bazar.isRestricted

        FooterButton {
            icon: "qrc:/Assets/ChatRoom/sign-chat-room.svg"
            persian: "چت روم"
            english: "Chat room"
            arabic: "الدردشة"
            isCurrent: page.isUp
            badge { count: view.unread; highest: 998; overflow: "+999" }
            onClicked: if (!page.isUp) view.OnRoomClicked()

            Signs { anchors.horizontalCenter: parent.horizontalCenter; y: 24; width: 130; height: 84 }
        }
    }

    Plug {
        slot: "table.ownButtons"
        order: 9
        shown: view.exists && !bazar.isRestricted

        RoundButton {
            persian: "رفتن به چت روم"; english: "Go to chat room"; arabic: "إلى غرفة الدردشة"
            icon: "qrc:/Assets/ChatRoom/sign-chat-room.svg"
            iconShare: 0.62
            enabled: view.isMatchButtonEnabled
            opacity: enabled ? 1 : 0.45
            onClicked: view.OnRoomClicked()

            Signs { anchors.fill: parent }
            PlusSign {}
        }
    }

    Plug {
        slot: "settings.switches"
        order: 30
        shown: !bazar.isRestricted

        SettingSwitch {
            icon: "qrc:/Assets/Icons/icon-play.svg"
            persian: "دعوت به بازی از چت روم"
            english: "Chat room game invites"
            arabic: "دعوات من غرفة الدردشة"
            isOn: view.acceptsInvitations
            onClicked: InputService.OnSettingAcceptsGameInvitationsInChatPanelClickedAction()
        }
    }

    PanelBanner { panel: page; isOnChatRoom: true }

    Page {
        id: page

        objectName: "chat-room"
        eventName: "ChatRoom_Opened"
        title { persian: "چت روم"; english: "Chat room"; arabic: "غرفة الدردشة" }
        hasBars: view.isOnMenu
        onActionBeforeOpen: view.OnOpening()
        onActionBeforeClose: view.OnClosing()

        Item {
            Row {
                anchors { left: parent.left; bottom: parent.top; bottomMargin: 23 }
                spacing: 40

                RoundButton {
                    width: 80
                    height: 80
                    persian: "خروج از چت روم"; english: "Leave the room"; arabic: "مغادرة غرفة الدردشة"
                    icon: "qrc:/Assets/Icons/icon-exit.svg"
                    onClicked: view.OnExitChatRoomClicked()
                }
                RoundButton {
                    width: 80
                    height: 80
                    persian: "مینی گیم"; english: "Mini-games"; arabic: "الألعاب المصغرة"
                    icon: "qrc:/Assets/ChatRoom/icon-dice.svg"
                    onClicked: Windows.Open("mini-games")
                }
            }

            ChatRowList {
                id: list

                anchors { left: parent.left; right: parent.right; top: parent.top; bottom: composer.top; bottomMargin: 20 }
                rows: rowsView.rows
                offersInvitations: true
                onSenderClicked: row => rowsView.OnClicked(row.id)
                onSenderHeld: row => rowsView.OnLongPress(row.id)
            }

            EmptyHint {
                over: list
                visible: rowsView.rows.count === 0
                picture: "qrc:/Assets/ChatRoom/sign-chat-room.svg"
                words: ({
                    persian: "به چت روم خوش آمدید! با دیگران مهربان باشید.",
                    english: "Welcome! Be kind to each other.",
                    arabic: "أهلًا بك في غرفة الدردشة! كن لطيفًا مع الآخرين."
                })
            }

            Column {
                id: composer

                anchors { left: parent.left; right: parent.right; bottom: parent.bottom; bottomMargin: 8 }

                RoomComposer { width: parent.width; visible: license.mayWrite; onSent: list.glideToPresent() }

                PushButton {
                    width: parent.width
                    visible: !license.mayWrite
                    enabled: !license.isWaiting
                    persian: license.isWaiting ? "درخواست شما در حال بررسی میباشد" : "درخواست چت کردن"
                    english: license.isWaiting ? "Your request is being reviewed" : "Ask for permission to chat"
                    arabic: license.isWaiting ? "طلبك قيد المراجعة" : "اطلب الإذن بالدردشة"
                    onClicked: license.ClickOnSendRequestToJoinChatroom()
                }
            }
        }
    }
}
