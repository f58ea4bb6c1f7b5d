import QtQuick
import Game

/// An input field for chat messages in any script, with an optional drawer for the player's stickers above it. Its
/// height changes with the text and the drawer, so anchor its bottom, and anchor the messages to its top:
///
///     ChatComposer { onSent: text => …; onStickerChosen: stickerId => … }
Column {
    id: composer

    property alias text: area.text
    property alias maximumLength: area.maximumLength
    /// If false, the owner must call `clear()` after accepting the text.
    property bool clearsAfterSend: true
    property bool hasStickers: true
    property bool stickersTakePlus: false
    property bool showsStickers: false
    /// The chat's name in sticker analytics. If empty, nothing is reported.
    property string place

    signal sent(string text)
    signal stickerChosen(int stickerId)

    function clear() {
        area.input.clear();
        doubleTapPause.restart();
    }

    function send() {
        const message = text;
        if (message === "" && doubleTapPause.running)
            return;
        if (clearsAfterSend)
            clear();
        sent(message);
    }

    spacing: Theme.gap / 2
    opacity: enabled ? 1 : 0.5
    onVisibleChanged: {
        showsStickers = false;
        if (visible)
            area.takeFocus();
    }
    Component.onCompleted: if (visible) area.takeFocus()

    /// Runs briefly after each message, so that a double tap doesn't try to send an empty message.
    Timer { id: doubleTapPause; interval: 500 }

    Lazy {
        visible: composer.showsStickers && composer.hasStickers

        StickerPicker {
            highest: 520
            place: composer.place
            onChosen: stickerId => {
                composer.showsStickers = false;
                composer.stickerChosen(stickerId);
            }
        }
    }

    Item {
        width: parent.width
        height: field.height

        RoundButton {
            id: stickerButton

            anchors { left: parent.left; bottom: parent.bottom; bottomMargin: 4 }
            visible: composer.hasStickers
            persian: "استیکر"; english: "Stickers"; arabic: "ملصقات"
            icon: "qrc:/Assets/Icons/icon-" + (composer.showsStickers ? "close" : "sticker") + ".svg"
            onClicked: composer.showsStickers = !composer.showsStickers

            PlusSign { visible: composer.stickersTakePlus && !isMember }
        }

        Rectangle {
            id: field

            anchors { left: composer.hasStickers ? stickerButton.right : parent.left; right: sendButton.left }
            anchors { leftMargin: composer.hasStickers ? Theme.gap / 2 : 0; rightMargin: Theme.gap / 2 }
            height: Math.max(104, Math.min(area.input.contentHeight + 20, 270))
            radius: 52
            color: Theme.night
            border { width: 3; color: area.input.activeFocus ? Theme.brass : Theme.panelEdge }

            Label {
                anchors { fill: area; leftMargin: 10 }
                visible: area.draft === ""
                horizontalAlignment: Text.AlignLeft
                color: Theme.textDim
                opacity: 0.6
                persian: "پیام بنویسید…"
                english: "Write a message…"
                arabic: "اكتب رسالة…"
            }

            WritingArea {
                id: area

                anchors { fill: parent; margins: 10; leftMargin: 36; rightMargin: 36 }
                isOneLine: true
                maximumLength: 300
                input.objectName: "Message"
                onEntered: composer.send()
            }
        }

        RoundButton {
            id: sendButton

            anchors { right: parent.right; bottom: parent.bottom; bottomMargin: 4 }
            persian: "ارسال"; english: "Send"; arabic: "إرسال"
            icon: "qrc:/Assets/Icons/icon-send.svg"
            opacity: area.draft === "" ? 0.5 : 1
            rotation: Language.isRightToLeft ? 180 : 0
            onClicked: composer.send()
        }
    }
}
