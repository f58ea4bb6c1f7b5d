import QtQuick
import Game

/// An input field for text in any script.
Rectangle {
    id: field

    property alias text: area.text
    property alias draft: area.draft
    property alias persian: hint.persian
    property alias english: hint.english
    property alias arabic: hint.arabic
    property alias maximumLength: area.maximumLength
    property alias isOneLine: area.isOneLine
    property int fontSize: Theme.textSize

    /// Emitted when Enter is pressed in a one-line field.
    signal accepted()

    /// Focuses the field and selects its text, so that typing replaces it.
    function takeFocus() {
        area.takeFocus();
        area.input.selectAll();
    }

    implicitHeight: 120
    radius: Theme.radius
    color: Theme.night
    border { width: 3; color: area.input.activeFocus ? Theme.brass : Theme.panelEdge }

    Label {
        id: hint

        anchors { left: parent.left; right: parent.right; top: parent.top; margins: Theme.gap }
        height: field.isOneLine ? field.height - 2 * Theme.gap : implicitHeight
        visible: field.draft === ""
        horizontalAlignment: Text.AlignLeft
        color: Theme.textDim
        opacity: 0.6
    }

    WritingArea {
        id: area

        anchors { fill: parent; margins: Theme.gap }
        input.font.pixelSize: field.fontSize
        // One-line fields are for names, IDs, codes and similar input. Predictive keyboards would add spaces or
        // capitalise the first letter.
        input.inputMethodHints: isOneLine ? Qt.ImhNoPredictiveText | Qt.ImhNoAutoUppercase : Qt.ImhNone
        onEntered: {
            input.focus = false;
            field.accepted();
        }
    }
}
