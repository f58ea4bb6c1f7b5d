import QtQuick
import Game

/// Stickers at the table: the picker, and a bubble beside each player's portrait.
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

            // It stays while the bubble shrinks.
            Binding on stickerId { when: bubble.stickerId >= 0; value: bubble.stickerId; restoreMode: Binding.RestoreNone }
        }
    }

    anchors.fill: parent

    Plug {
        slot: "table.over"
        order: 10

        Item {
            // A line of the opponent is shown in the place of his sticker.
            Bubble { objectName: "received-sticker"; y: 184; stickerId: view.service.receivedLine === "" ? view.received : -1; pointsUp: true }
            // Above the hand, which must stay in sight.
            Bubble { objectName: "sent-sticker"; x: 30; y: parent.height - 800; width: 230; stickerId: view.sent }
        }
    }

    Panel {
        id: panel

        objectName: "match-stickers"
        bottomInset: Theme.ownSideHeight
        blackImageTransparency: 0.4
        title { persian: "استیکر"; english: "Stickers"; arabic: "ملصقات" }

        // The window of the talk, which has this button too, stays closed without texts.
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
