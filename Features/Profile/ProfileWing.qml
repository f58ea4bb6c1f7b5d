import QtQuick
import Game

/// The player's name and looks, badges and gifts.
Item {
    anchors.fill: parent

    NameService {}
    AvatarService {}
    BordersService {}
    TitleService {}

    Profile {}
    GiftPictures {}
    ChatRoomInvitation {}
}
