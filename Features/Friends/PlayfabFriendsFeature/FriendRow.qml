import QtQuick
import Game

/// A friend in the list. A tap opens the chat. The arrow shows buttons for other actions.
Rectangle {
    id: card

    required property var row
    property bool showsButtons: false

    signal arrowClicked()

    objectName: "friend-" + row.id
    height: showsButtons ? 350 : 166
    radius: Theme.radius
    color: touch.pressed ? Theme.feltLight : Theme.panelLight
    border { width: row.isSelected ? 5 : 2; color: row.isSelected ? Theme.brass : Theme.panelEdge }
    clip: buttons.visible

    Behavior on height { NumberAnimation { duration: 200; easing.type: Easing.OutQuad } }

    MouseArea { id: touch; width: parent.width; height: 166; onClicked: InputService.OnFriendClickedForChatAction(card.row.id) }

    FriendHeading {
        anchors { left: parent.left; right: talk.left; margins: 12 }
        y: 8
        person: card.row
    }

    RoundButton {
        id: talk

        anchors { right: arrow.left; rightMargin: Theme.gap; verticalCenter: arrow.verticalCenter }
        persian: "گفتگو با " + card.row.name; english: "Chat with " + card.row.name; arabic: "دردشة مع " + card.row.name
        icon: "qrc:/Assets/Icons/icon-chat.svg"
        onClicked: InputService.OnFriendClickedForChatAction(card.row.id)

        CountBadge { isAlert: card.row.hasUnread }
    }

    RoundButton {
        id: arrow

        anchors { right: parent.right; rightMargin: Theme.gap }
        y: 35
        persian: "گزینه‌های " + card.row.name; english: "Options for " + card.row.name; arabic: "خيارات " + card.row.name
        icon: "qrc:/Assets/Icons/icon-unfold.svg"
        rotation: card.showsButtons ? 180 : 0
        onClicked: card.arrowClicked()

        Behavior on rotation { NumberAnimation { duration: 200 } }
    }

    Loader {
        id: buttons

        anchors { horizontalCenter: parent.horizontalCenter; horizontalCenterOffset: card.showsButtons ? 0 : card.width }
        y: 170
        opacity: card.showsButtons ? 1 : 0
        visible: opacity > 0
        active: visible

        Behavior on opacity { NumberAnimation { duration: 300 } }
        Behavior on anchors.horizontalCenterOffset { NumberAnimation { duration: 200 } }

        sourceComponent: Row {
            readonly property var person: card.row

            spacing: 4

            FriendButton {
                icon: "qrc:/Assets/Icons/icon-quick-match.svg"
                persian: "تک دست"
                english: "Quick"
                arabic: "سريعة"
                enabled: person.isReachable
                onClicked: FriendsService.InviteToQuickMatch(person.id)

                PlusMark {}
            }
            FriendButton {
                icon: "qrc:/Assets/Icons/icon-standard-match.svg"
                persian: "استاندارد"
                english: "Standard"
                arabic: "عادية"
                enabled: person.isReachable
                onClicked: FriendsService.InviteToStandardMatch(person.id)

                PlusMark {}
            }

            Slot { name: "friend.buttons" }

            FriendButton {
                icon: "qrc:/Assets/Icons/icon-friend-remove.svg"
                persian: "حذف"
                english: "Remove"
                arabic: "إزالة"
                onClicked: InputService.OnRemoveFriendClickedAction(person.id)
            }
            FriendButton {
                icon: "qrc:/Assets/Icons/icon-friend-block.svg"
                persian: "بلاک"
                english: "Block"
                arabic: "حظر"
                onClicked: FriendsService.AskToBlock(person.id)
            }
        }
    }
}
