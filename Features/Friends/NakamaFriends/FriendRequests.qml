import QtQuick
import Game

/// The friend requests, for whoever shows friends: the rows go into the slot "friends.requests", which gives them their
/// width, and their number on the corner of the slot "friends.requestBadge", which gives it the size of its button.
NakamaFriendRequestMono {
    id: view

    Plug {
        slot: "friends.requests"
        shown: view.requests.count > 0

        Column {
            id: list

            spacing: Theme.gap / 2

            Label {
                width: list.width
                persian: "درخواست‌های دوستی"
                english: "Friend requests"
                arabic: "طلبات الصداقة"
                horizontalAlignment: Qt.AlignLeft
                heavy: true
                color: Theme.brassLight
            }

            Repeater {
                model: view.requests

                FriendRequestRow {
                    width: list.width
                    onAccepted: view.OnAcceptClicked(row.id)
                    onDeclined: view.OnDeclineClicked(row.id)
                }
            }
        }
    }

    Plug {
        slot: "friends.requestBadge"

        Item { CountBadge { count: view.unanswered } }
    }
}
