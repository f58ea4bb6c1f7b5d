import QtQuick

/// A `Text` whose `text` is also called `shown`, so that `PlayerText` can redefine `text`.
Text {
    id: widget

    property alias shown: widget.text
}
