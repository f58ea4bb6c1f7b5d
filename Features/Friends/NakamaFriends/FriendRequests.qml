import QtQuick
import Game

/// Friend requests from other players. The slot "friends.requests" shows the requests as a list, and must set
/// `itemWidth`. The slot "friends.requestBadge" shows their number as a badge on its corner, and must set `itemWidth`
/// and `itemHeight`.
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
