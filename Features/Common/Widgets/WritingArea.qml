import QtQuick
import Game

/// The inside of a field for what the player writes, in any script. It scrolls when the text is higher than the field.
Flickable {
    id: area

    property alias input: input
    property alias text: input.text
    /// With the word that a keyboard on the screen still holds back.
    readonly property string draft: text.slice(0, input.cursorPosition) + input.preeditText + text.slice(input.cursorPosition)
    property int maximumLength: 1000
    /// It may fill several, but has no breaks.
    property bool isOneLine: false

    /// Enter was pressed in a field of one line.
    signal entered()

    /// For a real keyboard. One on the screen waits for a tap, or for the window that opens with this.
    function takeFocus() {
        Qt.inputMethod.hide();
        input.forceActiveFocus();
    }

    contentHeight: input.height
    clip: true
    boundsBehavior: Flickable.StopAtBounds

    TextEdit {
        id: input

        function enter(event) {
            event.accepted = area.isOneLine;
            if (area.isOneLine) {
                Qt.inputMethod.commit();
                area.entered();
            }
        }

        /// What is pasted into one line becomes one. What does not fit is cut from the new text, and never through a character.
        function enforceLimits() {
            const line = area.isOneLine ? text.replace(/[\n\r\u2028\u2029]+$/, "").replace(/[\n\r\t\u2028\u2029]/g, " ") : text;
            const excess = Math.max(0, line.length - area.maximumLength);
            // After a text that the game has set, the cursor stands at the beginning.
            const end = Math.min(cursorPosition || line.length, line.length);
            const start = Math.max(0, end - excess);
            const splitsPair = (line.charCodeAt(start) & 0xfc00) === 0xdc00;
            const kept = line.slice(0, splitsPair ? start - 1 : start);
            const fitting = kept + line.slice(end);
            if (fitting === text)
                return;
            // The undo of a `remove` would bring back what did not fit, and cut other letters instead.
            text = fitting;
            cursorPosition = kept.length;
        }

        width: area.width
        height: Math.max(area.height, contentHeight)
        color: Theme.text
        font { family: "Noto Sans"; pixelSize: Theme.textSize }
        wrapMode: TextEdit.Wrap
        textFormat: TextEdit.PlainText
        verticalAlignment: area.isOneLine ? TextEdit.AlignVCenter : TextEdit.AlignTop
        LayoutMirroring.enabled: false
        selectionColor: Theme.brassDark
        // Else the first finger on it couldn't scroll.
        selectByMouse: activeFocus
        cursorDelegate: TextCursor {}
        Keys.onReturnPressed: event => enter(event)
        Keys.onEnterPressed: event => enter(event)
        // Out of sight it would still get the keys.
        onVisibleChanged: if (!visible) focus = false
        onTextChanged: {
            enforceLimits();
            Language.SetTypingDirection(textDocument);
        }
        onCursorRectangleChanged: {
            const top = cursorRectangle.y, bottom = top + cursorRectangle.height;
            area.contentY = Math.max(0, Math.min(area.contentY, top, height - area.height), bottom - area.height);
        }
        // The window does it for a tap.
        activeFocusOnPress: false
    }

    // The box around the text takes a tap too.
    MouseArea {
        parent: area.parent
        anchors.fill: parent
        z: -1
        onClicked: {
            input.forceActiveFocus();
            Qt.inputMethod.show();
        }
    }
}
