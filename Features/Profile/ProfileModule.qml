import QtQuick
import Game

Item {
    anchors.fill: parent

    NameService {}

    Profile { onGiftsWanted: gifts.OnGiftsClicked() }
    GiftPictures { id: gifts }
    ChatRoomInvitation {}
}
