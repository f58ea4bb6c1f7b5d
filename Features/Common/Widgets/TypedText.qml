import QtQuick

/// A `Text` whose own text has another name, so that `PlayerText` can give the name `text` to what was typed.
Text {
    id: widget

    property alias shown: widget.text
}
