import QtQuick
import Game

ChatFrameView {
    id: chat

    anchors.fill: parent

    Panel {
        id: panel

        objectName: "friend-chat"
        title { persian: "گفتگو"; english: "Chat"; arabic: "دردشة" }
        sheetWidth: width - 2 * Theme.gap
        onActionBeforeClose: InputService.OnChatPanelClosedClickedAction()

        Lazy {
            Item {
                height: panel.height - 480

                FriendHeading {
                    id: heading

                    width: parent.width
                    person: chat.partner
                    name: chat.partnerName
                }

                MessageList {
                    anchors { top: heading.bottom; topMargin: 12; bottom: footer.top; bottomMargin: Theme.gap }
                    width: parent.width
                    lines: chat.lines
                    hint: ({
                        persian: "سلام کنید! پیام‌ها هیچ‌جا ذخیره نمی‌شوند.",
                        english: "Say hello! Messages are not stored.",
                        arabic: "ألقِ التحية! لا يتم حفظ الرسائل في أي مكان."
                    })
                }

                Column {
                    id: footer

                    anchors.bottom: parent.bottom
                    width: parent.width
                    spacing: 12

                    Label {
                        width: parent.width
                        visible: chat.partner.isReachable === false
                        fontSize: Theme.smallSize
                        color: Theme.brassLight
                        persian: "تا بازی باز است، پیام‌ها منتظر آنلاین شدن دوستتان می‌مانند و بعد اینجا دیده می‌شوند."
                        english: "Keep the game open: messages are sent, and show here, once your friend is online."
                        arabic: "ما دامت اللعبة مفتوحة، تنتظر الرسائل اتصال صديقك، ثم تظهر هنا."
                    }

                    ChatComposer {
                        id: composer

                        width: parent.width
                        onStickerChosen: stickerId => FriendsService.OnSendStickerToFriendClick(stickerId)
                        onSent: text => InputService.OnChatSendClickedAction(text)
                    }
                }

                Connections { target: chat; function onPartnerSelected() { composer.clear() } }
            }
        }
    }
}
