import QtQuick
import Game

/// A button for an action on a friend. Other features add theirs through the slot "friend.buttons":
///
///     Plug { slot: "friend.buttons"; FriendButton { enabled: person.isReachable; onClicked: FriendsService.OnGiftClicked(person.id) } }
RailButton {
    /// The friend whose row contains the button, with the data from `FriendsService::RowOf`.
    readonly property var person: parent?.person ?? parent?.parent?.person ?? ({ id: "", isReachable: false })

    iconShare: 0.56
    captionWidth: width
    opacity: enabled ? 1 : 0.4
}
