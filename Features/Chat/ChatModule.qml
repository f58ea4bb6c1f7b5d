import QtQuick
import Game

/// The public chat room, private messages and the match chat.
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
