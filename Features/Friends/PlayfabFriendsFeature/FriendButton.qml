import QtQuick
import Game

/// One thing to do with a friend. Other features put theirs into the slot "friend.buttons":
///
///     Plug { slot: "friend.buttons"; FriendButton { enabled: person.isReachable; onClicked: FriendsService.OnGiftClicked(person.id) } }
RailButton {
    /// Of the row that it stands in, as `FriendsService::RowOf`.
    readonly property var person: parent?.person ?? parent?.parent?.person ?? ({ id: "", isReachable: false })

    iconShare: 0.56
    captionWidth: width
    opacity: enabled ? 1 : 0.4
}
