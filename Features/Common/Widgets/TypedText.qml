import QtQuick

/// A `Text` that displays `shown`. This allows `PlayerText` to have its own `text` property, which contains the typed
/// text.
Text {
    id: widget

    property alias shown: widget.text
}
