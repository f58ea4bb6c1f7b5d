import QtQuick
import Game

/// The editable text inside an input field. It scrolls if the text is taller than the field.
Flickable {
    id: area

    property alias input: input
    property alias text: input.text
    /// The text, including the word that an on-screen keyboard hasn't committed yet.
    readonly property string draft: text.slice(0, input.cursorPosition) + input.preeditText + text.slice(input.cursorPosition)
    property int maximumLength: 1000
    /// Disallows line breaks. A long text may still wrap.
    property bool isOneLine: false

    /// Emitted when Enter is pressed in a one-line field.
    signal entered()

    /// Focuses the field for typing on a physical keyboard. The on-screen keyboard only appears when the player taps
    /// the field, or when a window opens with the focus in it.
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

        /// Turns the text of a one-line field into a single line, and removes the part of the new text that exceeds
        /// `maximumLength`. Doesn't split a surrogate pair.
        function enforceLimits() {
            const line = area.isOneLine ? text.replace(/[\n\r\u2028\u2029]+$/, "").replace(/[\n\r\t\u2028\u2029]/g, " ") : text;
            const excess = Math.max(0, line.length - area.maximumLength);
            // The cursor is at 0 if the text was set by code. Excess text is then removed from the end.
            const end = Math.min(cursorPosition || line.length, line.length);
            const start = Math.max(0, end - excess);
            const splitsPair = (line.charCodeAt(start) & 0xfc00) === 0xdc00;
            const kept = line.slice(0, splitsPair ? start - 1 : start);
            const fitting = kept + line.slice(end);
            if (fitting === text)
                return;
            // Assign the whole text, because this also clears the undo history. If the player could undo the removal,
            // the excess text would return, and this function might remove other letters instead.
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
        // If the field isn't focused, dragging must scroll, not select text.
        selectByMouse: activeFocus
        cursorDelegate: TextCursor {}
        Keys.onReturnPressed: event => enter(event)
        Keys.onEnterPressed: event => enter(event)
        // A hidden field would still receive key presses.
        onVisibleChanged: if (!visible) focus = false
        onTextChanged: {
            enforceLimits();
            Language.SetTypingDirection(textDocument);
        }
        onCursorRectangleChanged: {
            const top = cursorRectangle.y, bottom = top + cursorRectangle.height;
            area.contentY = Math.max(0, Math.min(area.contentY, top, height - area.height), bottom - area.height);
        }
        // Don't focus the field as soon as it is pressed, because the player may only want to scroll. `GameWindow`
        // focuses it after a tap.
        activeFocusOnPress: false
    }

    // A tap on the frame around the text must also focus the field.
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
