import QtQuick
import Game

/// A text that the player writes, of any length, in any script.
Rectangle {
    id: field

    property alias text: input.text
    property alias persian: hint.persian
    property alias english: hint.english
    property alias arabic: hint.arabic
    property int maximumLength: 1000
    property bool isOneLine: false
    property int fontSize: Theme.textSize

    /// Enter was pressed in a field of one line.
    signal accepted()

    /// What is typed next replaces the text.
    function takeFocus() {
        input.forceActiveFocus();
        input.selectAll();
    }

    implicitHeight: 120
    radius: Theme.radius
    color: Theme.night
    border { width: 3; color: input.activeFocus ? Theme.brass : Theme.panelEdge }

    Label {
        id: hint

        anchors { left: parent.left; right: parent.right; top: parent.top; margins: Theme.gap }
        height: field.isOneLine ? field.height - 2 * Theme.gap : implicitHeight
        visible: input.length === 0 && input.preeditText === ""
        horizontalAlignment: Text.AlignLeft
        color: Theme.textDim
        opacity: 0.6
    }

    Flickable {
        id: view

        anchors { fill: parent; margins: Theme.gap }
        contentHeight: input.height
        clip: true
        boundsBehavior: Flickable.StopAtBounds

        TextEdit {
            id: input

            function enter(event) {
                event.accepted = field.isOneLine;
                if (field.isOneLine) {
                    focus = false;
                    field.accepted();
                }
            }

            width: view.width
            height: Math.max(view.height, implicitHeight)
            color: Theme.text
            font { family: "Noto Sans"; pixelSize: field.fontSize }
            wrapMode: TextEdit.Wrap
            verticalAlignment: field.isOneLine ? TextEdit.AlignVCenter : TextEdit.AlignTop
            textFormat: TextEdit.PlainText
            selectionColor: Theme.brassDark
            selectByMouse: true
            cursorDelegate: TextCursor {}
            Keys.onReturnPressed: event => enter(event)
            Keys.onEnterPressed: event => enter(event)
            // Out of sight it would still get the keys.
            onVisibleChanged: if (!visible) focus = false
            onTextChanged: {
                if (length > field.maximumLength)
                    remove(field.maximumLength, length);
                Language.TurnTyped(textDocument);
            }
            onCursorRectangleChanged: {
                const top = cursorRectangle.y, bottom = top + cursorRectangle.height;
                view.contentY = Math.max(Math.min(view.contentY, top), bottom - view.height);
            }
        }
    }
}
