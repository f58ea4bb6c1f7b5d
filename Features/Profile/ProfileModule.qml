import QtQuick
import Game

/// The player's name, profile, badges and gifts.
Item {
    anchors.fill: parent

    NameService {}

    Profile { onGiftsWanted: gifts.OnGiftsClicked() }
    GiftPictures { id: gifts }
    ChatRoomInvitation {}
}
