import QtQuick
import Game

/// The public room, private lines and talk at the table.
Item {
    anchors.fill: parent

    VelloranMirrorClientManager {}
    PhotonChatService {}
    EmojiService {}
    MatchChat {}
    ChatSettings {}
    Plug { slot: "collection.stickers"; StickerCollection {} }
}
