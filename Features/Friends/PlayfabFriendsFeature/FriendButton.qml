import QtQuick
import Game

/// A button for something that the player can do with a friend. Other features add theirs through the slot
/// "friend.buttons":
///
///     Plug { slot: "friend.buttons"; FriendButton { enabled: person.isReachable; onClicked: FriendsService.OnGiftClicked(person.id) } }
RailButton {
    /// The friend in whose row the button is, with the data from `FriendsService::RowOf`.
    readonly property var person: parent?.person ?? parent?.parent?.person ?? ({ id: "", isReachable: false })

    iconShare: 0.56
    captionWidth: width
    opacity: enabled ? 1 : 0.4
}
