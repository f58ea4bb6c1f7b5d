import QtQuick
import Game

/// Where a message is written, in any script, with the player's stickers in a drawer above the line. It grows
/// with the text and the drawer, so it is anchored at its bottom and the messages at its top:
///
///     ChatComposer { onSent: text => …; onStickerChosen: stickerId => … }
Column {
    id: composer

    property alias text: input.text
    property int maximumLength: 300
    /// Off, the owner calls `clear()` once it has taken the text.
    property bool clearsAfterSend: true
    property bool hasStickers: true
    property bool stickersTakePlus: false
    property bool showsStickers: false
    /// As `StickerPicker.place`.
    property string place

    signal sent(string text)
    signal stickerChosen(int stickerId)

    function clear() {
        input.clear();
        rest.restart();
    }
    function takeFocus() { input.forceActiveFocus() }

    function send() {
        Qt.inputMethod.commit();
        const message = input.text;
        if (message === "" && rest.running)
            return;
        if (clearsAfterSend)
            clear();
        sent(message);
    }

    /// What is pasted becomes one line. What does not fit is cut from the new text, and never through a character.
    function tidy() {
        const lineBreak = input.text.search(/[\n\r\t\u2028\u2029]/);
        if (lineBreak >= 0) {
            const cursor = input.cursorPosition;
            input.text = input.text.replace(/[\n\r\t\u2028\u2029]/g, " ");
            input.cursorPosition = Math.min(cursor, input.length);
        } else if (input.length > maximumLength) {
            const end = input.cursorPosition || input.length;
            const start = Math.max(0, end - (input.length - maximumLength));
            const splitsPair = (input.text.charCodeAt(start) & 0xfc00) === 0xdc00;
            input.remove(splitsPair ? start - 1 : start, end);
        }
    }

    spacing: Theme.gap / 2
    opacity: enabled ? 1 : 0.5
    onVisibleChanged: if (!visible) {
        showsStickers = false;
        // A hidden field with the focus would still take what is typed, and send it.
        input.focus = false;
    }

    /// Runs for a moment after each message, so that the second tap of a double tap isn't told that there is nothing to send.
    Timer { id: rest; interval: 500 }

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

            PlusMark { visible: composer.stickersTakePlus && !isMember; scale: 0.7 }
        }

        Rectangle {
            id: field

            anchors { left: composer.hasStickers ? stickerButton.right : parent.left; right: sendButton.left }
            anchors { leftMargin: composer.hasStickers ? Theme.gap / 2 : 0; rightMargin: Theme.gap / 2 }
            height: Math.max(104, Math.min(input.contentHeight + 20, 270))
            radius: 52
            color: Theme.night
            border { width: 3; color: input.activeFocus ? Theme.brass : Theme.panelEdge }

            Label {
                anchors { fill: view; leftMargin: 10 }
                visible: input.length === 0 && input.preeditText === ""
                horizontalAlignment: Text.AlignLeft
                color: Theme.textDim
                opacity: 0.6
                persian: "پیام بنویسید…"
                english: "Write a message…"
                arabic: "اكتب رسالة…"
            }

            Flickable {
                id: view

                anchors { fill: parent; margins: 10; leftMargin: 36; rightMargin: 36 }
                contentHeight: input.height
                clip: true
                boundsBehavior: Flickable.StopAtBounds

                TextEdit {
                    id: input

                    objectName: "Message"
                    width: view.width
                    height: Math.max(84, contentHeight)
                    color: Theme.text
                    font { family: "Noto Sans"; pixelSize: Theme.textSize }
                    wrapMode: TextEdit.Wrap
                    textFormat: TextEdit.PlainText
                    verticalAlignment: TextEdit.AlignVCenter
                    LayoutMirroring.enabled: false
                    selectionColor: Theme.brassDark
                    selectByMouse: true
                    cursorDelegate: TextCursor {}
                    Keys.onReturnPressed: composer.send()
                    Keys.onEnterPressed: composer.send()
                    onTextChanged: {
                        composer.tidy();
                        Language.TurnTyped(textDocument);
                    }
                    onCursorRectangleChanged: {
                        const top = cursorRectangle.y, bottom = top + cursorRectangle.height;
                        view.contentY = Math.max(0, Math.min(view.contentY, top, height - view.height), bottom - view.height);
                    }
                }
            }
        }

        RoundButton {
            id: sendButton

            anchors { right: parent.right; bottom: parent.bottom; bottomMargin: 4 }
            persian: "ارسال"; english: "Send"; arabic: "إرسال"
            icon: "qrc:/Assets/Icons/icon-send.svg"
            opacity: input.length > 0 ? 1 : 0.5
            rotation: Language.isRightToLeft ? 180 : 0
            onClicked: composer.send()
        }
    }
}
