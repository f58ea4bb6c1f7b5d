import QtQuick
import Game

/// Friend requests from other players, shown in two slots:
///
/// - "friends.requests": a list of the requests.
/// - "friends.requestBadge": a badge with the number of requests, on the slot's corner.
///
/// Both slots must set `itemWidth`.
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
