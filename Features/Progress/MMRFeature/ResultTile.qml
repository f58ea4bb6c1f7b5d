import QtQuick
import Game

/// A tile on the result screen for a value that the match has changed. When the tile appears, `shown` counts from
/// `from` to `to`.
Rectangle {
    id: tile

    property int from
    property int to
    readonly property int shown: Math.round(from + (to - from) * progress)
    readonly property alias progress: count.progress
    property alias caption: caption
    property alias bar: bar
    /// The picture at the leading edge of the tile.
    default property alias badge: badge.data

    width: 272
    height: 130
    radius: Theme.radius
    color: Theme.night
    border { width: 2; color: Theme.panelEdge }

    // Resets the counter. Otherwise, `progress` would still have its old value for a moment when the next result
    // appears.
    onVisibleChanged: if (!visible) count.progress = 0

    CountUp { id: count; running: tile.visible }

    Item { id: badge; anchors { left: parent.left; leftMargin: 4; verticalCenter: parent.verticalCenter } width: 100; height: 100; z: 1 }

    Digits {
        anchors.horizontalCenter: bar.horizontalCenter
        y: 2
        number: (tile.to < tile.from ? "−" : "+") + Math.abs(tile.shown - tile.from)
        color: tile.to < tile.from ? "#ff8f98" : "#86e7bb"
    }

    ProgressBar { id: bar; anchors { left: badge.right; leftMargin: 2; right: parent.right; rightMargin: 26 } y: 60; height: 22 }

    Label {
        id: caption

        anchors.horizontalCenter: bar.horizontalCenter
        y: 82
        scale: Math.min(1, (bar.width + 20) / width)
        fontSize: 28
        color: Theme.textDim
    }
}
