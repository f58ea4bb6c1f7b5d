import QtQuick
import Game

/// Where a player writes to the public room or the group's: texts, stickers for Plus members, and the own id.
Item {
    id: room

    property bool isOfGroup: false

    signal sent()

    height: composer.height

    ChatComposer {
        id: composer

        anchors { left: parent.left; right: idButton.left; rightMargin: Theme.gap }
        place: room.isOfGroup ? "" : "chatroom"
        stickersTakePlus: true
        // How long a line of this player may be is only checked when he sends it.
        maximumLength: 1000
        clearsAfterSend: false
        onShowsStickersChanged: if (showsStickers && !PublicChatRoomService.OnEmojiPanelClicked()) showsStickers = false
        onSent: text => {
            if (PublicChatRoomService.SendMessage(text, room.isOfGroup)) {
                clear();
                room.sent();
            }
        }
        onStickerChosen: stickerId => { if (PublicChatRoomService.SendSticker(stickerId, room.isOfGroup)) room.sent() }
    }

    RoundButton {
        id: idButton

        anchors { right: parent.right; bottom: parent.bottom; bottomMargin: 4 }
        persian: "شناسه"; english: "User code"; arabic: "المعرّف"
        icon: "qrc:/Assets/ChatRoom/icon-user-code.svg"
        enabled: !pause.running
        opacity: enabled ? 1 : 0.45
        onClicked: {
            if (PublicChatRoomService.SendMyId(room.isOfGroup)) {
                pause.start();
                room.sent();
            }
        }

        Timer { id: pause; interval: 3000 }
    }
}
