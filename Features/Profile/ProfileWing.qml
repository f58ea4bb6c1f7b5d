import QtQuick
import Game

/// The player's name and looks, badges and gifts.
Item {
    anchors.fill: parent

    NameService {}

    Profile {}
    GiftPictures {}
    ChatRoomInvitation {}
}
