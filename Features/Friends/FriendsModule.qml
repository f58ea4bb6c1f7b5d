import QtQuick
import Game

/// Friends and groups.
Item {
    anchors.fill: parent

    FriendsChat { id: conversations }
    Friends { chat: conversations }
    GameInvitations {}
    IngameFriendRequest {}
    FriendsNotice {}
    FriendRequests {}
    PlayfabGroupsService {}
    GroupsPanel {}
}
