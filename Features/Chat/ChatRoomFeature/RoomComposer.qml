import QtQuick
import Game

/// The input for the public room and the group's room: text, stickers (only for Plus members), and a button that sends
/// the player's id.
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
        // Only administrators can send messages this long. For other players, `SendMessage` enforces a lower limit.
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
