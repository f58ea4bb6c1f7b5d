import QtQuick

/// A portrait sheet of at least 1080 × 1920 that fills the window, between bars where that is wide.
Item {
    readonly property real ratio: parent && parent.height > 0 ? Math.min(parent.width / parent.height, 0.8) : 0.5625

    width: ratio < 0.5625 ? 1080 : 1920 * ratio
    height: ratio < 0.5625 ? 1080 / ratio : 1920
    scale: parent ? parent.height / height : 1
    transformOrigin: Item.TopLeft
    x: parent ? (parent.width - width * scale) / 2 : 0
}
