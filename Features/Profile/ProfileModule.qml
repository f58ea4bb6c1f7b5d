import QtQuick
import Game

/// The player's name and looks, badges and gifts.
Item {
    anchors.fill: parent

    NameService {}

    Profile { onGiftsWanted: gifts.OnGiftsClicked() }
    GiftPictures { id: gifts }
    ChatRoomInvitation {}
}
