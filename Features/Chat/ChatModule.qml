import QtQuick
import Game

/// The public room, private lines and talk at the table.
Item {
    anchors.fill: parent

    VelloranMirrorClientManager {}
    PhotonChatService {}
    MatchChat {}
    ChatRoom { anchors.fill: parent }
    SenderProfile { anchors.fill: parent }
    MiniGames { anchors.fill: parent }
    Moderators { anchors.fill: parent }
    Plug { slot: "collection.stickers"; StickerCollection {} }
}
