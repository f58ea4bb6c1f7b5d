import QtQuick
import Game

/// The public chat room, the match chat, the sticker collection, and the services that send and receive chat messages.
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
