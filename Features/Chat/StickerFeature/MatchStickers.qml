import QtQuick
import Game

/// Stickers in a match: the picker, and a bubble for each player's last sticker.
SentAndReceivedEmojiViews {
    id: view

    required property ChatService service
    readonly property alias panel: panel

    component Bubble: Item {
        id: bubble

        required property int stickerId
        property bool pointsUp: false

        x: 130
        width: 280
        height: width
        visible: scale > 0
        scale: stickerId >= 0 ? 1 : 0
        transformOrigin: pointsUp ? Item.TopLeft : Item.BottomLeft

        Behavior on scale { NumberAnimation { duration: Theme.calm; easing.type: bubble.stickerId >= 0 ? Easing.OutBack : Easing.InQuad } }

        Rectangle { x: 70; y: bubble.pointsUp ? -18 : bubble.height - 26; width: 44; height: 44; rotation: 45; color: Theme.brass }
        Rectangle { anchors.fill: parent; radius: Theme.sheetRadius; color: Theme.panel; border { width: 4; color: Theme.brass } }

        StickerPicture {
            anchors { fill: parent; margins: 14 }

            // Keeps the last sticker visible while the bubble shrinks.
            Binding on stickerId { when: bubble.stickerId >= 0; value: bubble.stickerId; restoreMode: Binding.RestoreNone }
        }
    }

    anchors.fill: parent

    Plug {
        slot: "table.over"
        order: 10

        Item {
            // Hidden while a message from the opponent is shown in the same place.
            Bubble { objectName: "received-sticker"; y: 184; stickerId: view.service.receivedLine === "" ? view.received : -1; pointsUp: true }
            // Placed above the player's hand, so that the cards stay visible.
            Bubble { objectName: "sent-sticker"; x: 30; y: parent.height - 800; width: 230; stickerId: view.sent }
        }
    }

    Panel {
        id: panel

        objectName: "match-stickers"
        bottomInset: Theme.ownSideHeight
        blackImageTransparency: 0.4
        title { persian: "استیکر"; english: "Stickers"; arabic: "ملصقات" }

        // The chat window also has this button, but can't be opened while text chat is off.
        Lazy { visible: !view.service.isTextOn; MuteButton { service: view.service } }
        Lazy {
            StickerPicker {
                highest: 740
                place: "inGame"
                onChosen: stickerId => {
                    view.Send(stickerId);
                    panel.ClosePanel();
                }
            }
        }
    }
}
